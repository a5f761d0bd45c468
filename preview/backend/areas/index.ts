import type { Handlers } from '../frame/handlers';
import { articles } from './articles';
import { circles } from './circles';
import { comments } from './comments';
import { config } from './config';
import { diseases } from './diseases';
import { feeds } from './feeds';
import { home } from './home';
import { hub } from './hub';
import { invitations } from './invitations';
import { labels } from './labels';
import { mail } from './mail';
import { members } from './members';
import { moderation } from './moderation';
import { posts } from './posts';
import { professions } from './professions';
import { publishing } from './publishing';
import { questions } from './questions';
import { rewards } from './rewards';
import { sessions } from './sessions';
import { topics } from './topics';
import { uploads } from './uploads';
import { videos } from './videos';

/** No two of them may answer the same operation. */
export const areas: Handlers[] = [
  articles,
  circles,
  comments,
  config,
  diseases,
  feeds,
  home,
  hub,
  invitations,
  labels,
  mail,
  members,
  moderation,
  posts,
  professions,
  publishing,
  questions,
  rewards,
  sessions,
  topics,
  uploads,
  videos,
];
