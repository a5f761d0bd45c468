import type { Handlers } from '../frame/handlers';
import { articles } from './articles';
import { cases } from './cases';
import { circleHomes } from './circleHomes';
import { circleQuestions } from './circleQuestions';
import { circles } from './circles';
import { comments } from './comments';
import { config } from './config';
import { courses } from './courses';
import { diseases } from './diseases';
import { documents } from './documents';
import { feeds } from './feeds';
import { groups } from './groups';
import { guidelinesAndPathways } from './guidelines';
import { home } from './home';
import { hub } from './hub';
import { invitations } from './invitations';
import { labels } from './labels';
import { mail } from './mail';
import { members } from './members';
import { moderation } from './moderation';
import { notices } from './notices';
import { personal } from './personal';
import { photoSearch } from './photoSearch';
import { posts } from './posts';
import { professions } from './professions';
import { publishing } from './publishing';
import { questions } from './questions';
import { quiz } from './quiz';
import { recruitment } from './recruitment';
import { rewards } from './rewards';
import { search } from './search';
import { sessions } from './sessions';
import { stations } from './stations';
import { testBanks } from './testBanks';
import { testPractice } from './testPractice';
import { testRecords } from './testRecords';
import { topics } from './topics';
import { uploads } from './uploads';
import { videos } from './videos';
import { wallet } from './wallet';
import { wrongBooks } from './wrongBooks';

/** No two of them may handle the same operation. */
export const areas: Handlers[] = [
  articles,
  cases,
  circleHomes,
  circleQuestions,
  circles,
  comments,
  config,
  courses,
  diseases,
  documents,
  feeds,
  groups,
  guidelinesAndPathways,
  home,
  hub,
  invitations,
  labels,
  mail,
  members,
  moderation,
  notices,
  personal,
  photoSearch,
  posts,
  professions,
  publishing,
  questions,
  quiz,
  recruitment,
  rewards,
  search,
  sessions,
  testBanks,
  stations,
  testPractice,
  testRecords,
  topics,
  uploads,
  videos,
  wrongBooks,
  wallet,
];
