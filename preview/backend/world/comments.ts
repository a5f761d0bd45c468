import { refuse } from '../frame/handlers';
import type { Media } from './media';
import type { World } from './world';

export type Comment = {
  id: number;
  postId: number;
  authorId: number;
  createdAt: number;
  content: string;
  /** Of a reply: the top-level comment that it stands under. Otherwise 0. */
  threadId: number;
  /** Of a reply: the comment that it answers, which may be a reply itself. Otherwise 0. */
  parentId: number;
  media: Media[];
  /** Of a treatment opinion on a case. */
  opinion?: { treatment: string; supplemental: string; diseaseIds: number[] };
  likedBy: Set<number>;
  /** Likes besides those of the members who exist here. */
  otherLikes: number;
};

export const aComment = (
  fields: Partial<Comment> & Pick<Comment, 'id' | 'postId' | 'authorId'>,
): Comment => ({
  createdAt: Date.now(),
  content: '',
  threadId: 0,
  parentId: 0,
  media: [],
  likedBy: new Set(),
  otherLikes: 0,
  ...fields,
});

export const findComment = (world: World, id: number) =>
  world.comments.get(id) ?? refuse('评论不存在或已被删除');

/** Oldest first. */
export const commentsWhere = (world: World, fits: (comment: Comment) => unknown) =>
  [...world.comments.values()].filter(fits).sort((one, other) => one.createdAt - other.createdAt);

export const repliesUnder = (world: World, { id }: Comment) =>
  commentsWhere(world, (reply) => reply.threadId === id);
