import { commentsWhere } from './comments';
import { answersTo, likeCount, type Post } from './posts';
import type { World } from './world';

/** From this many likes on, a post is featured without an administrator's doing. */
const FEATURED_LIKES = 80;

/** Chooses from posts that come newest first, and orders them. */
export type Order = (posts: Post[], world: World) => Post[];

function lastReplyAt(post: Post, world: World) {
  const replies = [...commentsWhere(world, ({ postId }) => postId === post.id), ...answersTo(world, post)];
  return Math.max(post.createdAt, ...replies.map(({ createdAt }) => createdAt));
}

export const orders = {
  newest: (posts) => posts,
  hot: (posts) => posts.toSorted((one, other) => likeCount(other) - likeCount(one)),
  featured: (posts) =>
    posts.filter((post) => post.flags.has('choice_recommend') || likeCount(post) >= FEATURED_LIKES),
  lastReply: (posts, world) =>
    posts
      .map((post) => ({ post, at: lastReplyAt(post, world) }))
      .toSorted((one, other) => other.at - one.at)
      .map(({ post }) => post),
} satisfies Record<string, Order>;
