/*
 * Seeds paid reward orders for some posts and articles, and looks up those of one. An order has no
 * time, so its place in the list tells its age.
 */
import { defineState } from '../frame/state';
import { articleIds, postIds } from '../seed/ids';
import { colleagueAt } from '../seed/members';
import type { World } from './world';

/** An order for a reward on a post or an article. */
export type Reward = { id: number; postId: number; payerId: number; isPaid: boolean };

/**
 * One payer more is drawn than counted, so striking out the author once still fills the count. Ids
 * start at ten times the post id, which leaves room for 10 orders.
 */
const SEEDED_COUNTS = [
  [postIds.plain, 4],
  [postIds.answer, 2],
  [postIds.structuredCase, 4],
  [postIds.flatCase, 3],
  [postIds.courseVideo, 4],
  [articleIds.bloodPressure, 4],
] as const;

/** Oldest first. */
export const rewardOrders = defineState((world): Reward[] =>
  SEEDED_COUNTS.flatMap(([postId, count]) =>
    Array.from({ length: count + 1 }, (_, index) => colleagueAt(postId + index * 3))
      .filter((payerId) => payerId !== world.posts.get(postId)?.authorId)
      .slice(0, count)
      .map((payerId, index) => ({ id: postId * 10 + index, postId, payerId, isPaid: true })),
  ),
);

/** Those that are paid, newest first. */
export const rewardsOn = (world: World, postId: number) =>
  rewardOrders(world)
    .filter((reward) => reward.isPaid && reward.postId === postId)
    .reverse();
