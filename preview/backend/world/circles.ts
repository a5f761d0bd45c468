import { refuse } from '../frame/handlers';
import { GROUP_TYPES } from '../seed/groups';
import type { Media } from './media';
import type { Member } from './members';
import type { World } from './world';

export type Membership = {
  /** On how many days the member has posted in the circle. */
  days: number;
  lastDay?: string;
  /** Speed cards held. One makes a day's second post count as a further day. */
  cards?: number;
  /** When one was last spent. */
  cardDay?: string;
};

export type Circle = {
  id: number;
  title: string;
  kind: 'group' | 'exam' | 'department';
  logo: Media;
  color: string;
  creatorId: number;
  /** Those whom its creator has appointed. */
  adminIds: Set<number>;
  groupTypeId: number;
  /** By member id, in the order of joining. */
  members: Map<number, Membership>;
  /** How many members it has besides those who exist here. */
  otherMembers: number;
};

export type Topic = {
  id: number;
  title: string;
  content: string;
  circleId: number;
  /** 1 ordinary, 2 broadcast, 3 question board. */
  type: number;
  face: Media;
  /** 1 collects cases, 2 other posts, each under a poster. Otherwise 0. */
  templateType: number;
  /** 0 when no member has created it. */
  creatorId: number;
  isRecommended: boolean;
  followedBy: Set<number>;
};

export const findCircle = (world: World, id: number) => world.circles.get(id) ?? refuse('小组不存在');

export const findTopic = (world: World, id: number) => world.topics.get(id) ?? refuse('话题不存在');

export const circlesWhere = (world: World, fits: (circle: Circle) => unknown) =>
  [...world.circles.values()].filter(fits);

export const topicsWhere = (world: World, fits: (topic: Topic) => unknown) =>
  [...world.topics.values()].filter(fits);

export function join(circle: Circle, member: Member) {
  const membership = circle.members.get(member.id) ?? { days: 0 };
  circle.members.set(member.id, membership);
  return membership;
}

export const groupTypeOf = (circle: Circle) => GROUP_TYPES.find(({ id }) => id === circle.groupTypeId);

export function requireManager(circle: Circle, member: Member) {
  const manages = circle.creatorId === member.id || circle.adminIds.has(member.id);
  if (!manages && !member.isAdmin) refuse('只有小组管理员可以操作', 403);
}
