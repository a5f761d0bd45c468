/*
 * Turns a comment into a record with its author, opinion and likes, and with the replies of its
 * thread as `children`. `ownKeys` makes the part that all of them share, `withParent` adds the
 * comment answered, and `commentRecord` adds the list of replies.
 */
import { findDiseases } from '../seed/diseases';
import { repliesUnder, type Comment } from '../world/comments';
import { keyOfMedia } from '../world/media';
import { likeCount } from '../world/posts';
import { timeText } from '../world/time';
import { authorRecord } from './post';
import { flag, type Viewer } from './user';

function ownKeys(viewer: Viewer, comment: Comment) {
  const { opinion } = comment;
  // The post decides whether the author is masked. A comment without a post to find passes
  // undefined and shows its author openly.
  const user = authorRecord(viewer, viewer.world.posts.get(comment.postId), comment.authorId);
  return {
    id: comment.id,
    pid: comment.threadId,
    post_id: comment.postId,
    user_id: user.id,
    user,
    created_at: timeText(comment.createdAt),
    content: comment.content,
    media_id: comment.media.map(keyOfMedia).join(','),
    extend: opinion && { treatment: opinion.treatment, supplemental: opinion.supplemental },
    post_comment_diseases: findDiseases(opinion?.diseaseIds ?? []),
    liked: flag(comment.likedBy.has(viewer.me.id)),
    like_count: likeCount(comment),
  };
}

/** Only a reply to a reply names whom it answers; the others stand right under their comment. */
function withParent(viewer: Viewer, comment: Comment) {
  // In thread 10, a reply with `parentId` 10 gets no parent, while one with `parentId` 11 gets
  // comment 11.
  const parent =
    comment.parentId === comment.threadId ? undefined : viewer.world.comments.get(comment.parentId);
  // The parent gets its own keys only, so a chain of replies does not nest further.
  return { ...ownKeys(viewer, comment), parent: parent && ownKeys(viewer, parent) };
}

export const commentRecord = (viewer: Viewer, comment: Comment) => ({
  ...withParent(viewer, comment),
  children: repliesUnder(viewer.world, comment).map((reply) => withParent(viewer, reply)),
});
