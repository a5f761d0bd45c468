/*
 * Turns posts into the records that the app shows, singly or a page at a time. `postRecord`
 * gathers author, topics, circle, question and figures from the world, and `pageOfPosts` applies
 * it to the posts of the page asked for. Comment records share `authorRecord`, so that one rule
 * masks authors everywhere it is used.
 */
import type { Call } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { findTopic } from '../world/circles';
import { commentsWhere } from '../world/comments';
import { findMember } from '../world/members';
import { answersTo, likeCount, type Post, POST_FLAGS, postsWhere, PostType } from '../world/posts';
import { rewardsOn } from '../world/rewards';
import { timeText } from '../world/time';
import { circleSummary, topicRecord } from './circle';
import { flag, maskedUserRecord, userRecord, type Viewer } from './user';

/** A member as the author of a post, or of a comment under it or under an article. */
export function authorRecord(viewer: Viewer, post: Post | undefined, authorId: number) {
  const author = findMember(viewer.world, authorId);
  // The type of the post decides, not the comment: under an anonymous post each author is masked,
  // whoever wrote there.
  return post?.type === PostType.anonymous ? maskedUserRecord(author) : userRecord(viewer, author);
}

/** The app tells a plain post by its having no `extend` at all. */
const extendOf = ({ title, extend }: Post) =>
  title || Object.keys(extend).length > 0 ? { title, ...extend } : undefined;

/**
 * Calls itself for the question that an answer belongs to, so `questionId` links must not form a
 * circle. The return type is spelled out because TypeScript cannot infer it through this
 * recursion.
 */
export function postRecord(viewer: Viewer, post: Post): Record<string, unknown> {
  const { world, me } = viewer;
  // `user_id` below is read from this record and not from the post, so the two agree for a masked
  // author as well.
  const user = authorRecord(viewer, post, post.authorId);
  const circle = world.circles.get(post.circleId);
  const question = world.posts.get(post.questionId);
  // Collects and shares are derived from `otherLikes`: 100 of them give 33 collects, plus the real
  // collectors, and 5 shares. The order at the end matters, as `post.more` can replace any key
  // above it, flags included.
  return {
    id: post.id,
    type: post.type,
    user_id: user.id,
    user,
    created_at: timeText(post.createdAt),
    content: post.content,
    extend: extendOf(post),
    images: post.media.map((content) => ({ id: content.id, content })),
    topic: post.topicIds.map((id) => topicRecord(viewer, findTopic(world, id))),
    question_data: question && postRecord(viewer, question),

    check_type: post.circleId,
    school_id: 0,
    circle_info: circle && circleSummary(circle),
    check_info: circle ? [{ id: circle.id, title: circle.title }] : [],
    check_in_info: post.checkInDays ? { days: post.checkInDays } : undefined,

    is_liked: flag(post.likedBy.has(me.id)),
    is_collected: flag(post.collectedBy.has(me.id)),
    is_followed: flag(post.followedBy.has(me.id)),
    like_count: likeCount(post),
    collects_count: Math.floor(post.otherLikes / 3) + post.collectedBy.size,
    share_count: Math.floor(post.otherLikes / 17),
    comment_count: commentsWhere(world, (comment) => comment.postId === post.id).length,
    user_answer_count: answersTo(world, post).length,
    rewards_count: rewardsOn(world, post.id).length,
    views: post.views,

    ...Object.fromEntries(POST_FLAGS.map((name) => [name, flag(post.flags.has(name))])),
    ...post.more,
  };
}

/**
 * Without `perPage` the default of `pageOf` holds, 10 posts. Posts outside the page are never
 * turned into records.
 */
export const pageOfPosts = (call: Call, posts: Post[], perPage?: number) =>
  pageOf(posts, call.input, (post) => postRecord(call, post), perPage);

/** Newest first. */
export const pageOfPostsWhere = (call: Call, fits: (post: Post) => unknown) =>
  pageOfPosts(call, postsWhere(call.world, fits));
