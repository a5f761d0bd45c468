/*
 * Builds the shared data by running the seed functions and indexing their records by id. One
 * moment is taken at the start and handed to the seeds that need times, so that their ages agree.
 * Later additions can draw their ids from the counter that the world carries.
 */
import { circleExchanges } from '../seed/circleExchanges';
import { seedCircles, seedTopics } from '../seed/circles';
import { seedComments } from '../seed/comments';
import { seedMedia } from '../seed/media';
import { seedMembers } from '../seed/members';
import { personalOpinions, withPersonalPosts } from '../seed/personal';
import { seedPosts } from '../seed/posts';
import { seedQuiz } from '../seed/quiz';
import { seedTestRecords } from '../seed/testRecords';
import { seedTests } from '../seed/tests';
import type { Circle, Topic } from './circles';
import type { Comment } from './comments';
import type { Media } from './media';
import type { Member, Sms } from './members';
import type { Post } from './posts';
import type { Tests } from './tests';

/** The data that several areas share. What one area alone needs, it keeps through `defineState`. */
export type World = {
  members: Map<number, Member>;
  media: Map<number, Media>;
  circles: Map<number, Circle>;
  topics: Map<number, Topic>;
  posts: Map<number, Post>;
  comments: Map<number, Comment>;
  tests: Tests;
  smsCodes: Sms[];
  /** An id that nothing has yet. */
  nextId: () => number;
};

/**
 * Seeded ids have to stay below this, or a new record could replace a seeded one in its map.
 */
const FIRST_FREE_ID = 300_000;

export function createWorld(): World {
  const now = Date.now();
  const posts = seedPosts(now);
  let nextId = FIRST_FREE_ID;
  return {
    members: byId(seedMembers()),
    media: byId(seedMedia()),
    circles: byId(seedCircles()),
    topics: byId(seedTopics()),
    posts: byId([...withPersonalPosts(posts, now), ...circleExchanges(now)]),
    comments: byId([...seedComments(posts, now), ...personalOpinions(posts, now)]),
    tests: seedQuiz(seedTestRecords(seedTests(now), now)),
    smsCodes: [],
    // One counter serves posts and wallet flows alike: the first call gives 300000, the next
    // 300001.
    nextId: () => nextId++,
  };
}

/**
 * Of two items with the same id, the later replaces the earlier.
 */
const byId = <T extends { id: number }>(items: T[]) => new Map(items.map((item) => [item.id, item]));
