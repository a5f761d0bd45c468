/*
 * Reads, writes and deletes the comments under posts and articles. Comments form threads two
 * levels deep: a comment with threadId 0 opens a thread, and all replies carry that opener's id
 * however deep the exchange goes. Listing orders only the openers, while creating and deleting
 * change the world's comment map directly.
 */
import { refuse, type Handlers, type Call } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { commentRecord } from '../records/comment';
import { isArticleId } from '../seed/articles';
import { aComment, commentsWhere, findComment, repliesUnder, type Comment } from '../world/comments';
import { findMedia } from '../world/media';
import { findPost } from '../world/posts';
import { newestFirst } from '../world/time';
import { postAskedFor, rewardFor } from './posts';

/** Any other `sort` puts the newest comment first. */
const Sort = { latestReply: 0, byAuthor: 2 };

/** Articles are commented on through the posts' operations. */
function commentedOn(call: Call): { id: number; authorId?: number } {
  // An article gets only its id back, without an author, because it is not looked up as a post.
  const id = call.input.number('post_id');
  return isArticleId(id) ? { id } : postAskedFor(call);
}

function threadsInOrder(call: Call) {
  const { input, world } = call;
  const post = commentedOn(call);
  // Only thread openers pass, since a reply has a nonzero threadId.
  const threads = newestFirst(
    commentsWhere(world, ({ postId, threadId }) => postId === post.id && !threadId),
  );
  // Takes the last element of repliesUnder, so it depends on the order of that list. A thread
  // without replies counts by its own time.
  const lastWord = (thread: Comment) => (repliesUnder(world, thread).at(-1) ?? thread).createdAt;

  switch (input.number('sort')) {
    case Sort.latestReply:
      // The sort is stable, so threads with equal times stay in the newest-first order from above.
      return threads.sort((one, other) => lastWord(other) - lastWord(one));
    case Sort.byAuthor:
      // For an article post.authorId is undefined, so no thread with an author matches.
      return threads.filter(({ authorId }) => authorId === post.authorId);
    default:
      return threads;
  }
}

function commentSent(call: Call) {
  const { input, me, world } = call;
  const parent = input.number('reply_id') ? findComment(world, input.number('reply_id')) : undefined;
  const isOpinion = input.has('treatment') || input.list('diseases_id').length > 0;
  // A reply to comment 7 in thread 5 gets threadId 5 and parentId 7. A reply to opener 5, whose
  // own threadId is 0, gets 5 for both.
  return aComment({
    id: world.nextId(),
    postId: commentedOn(call).id,
    authorId: me.id,
    content: input.text('content'),
    threadId: parent ? parent.threadId || parent.id : 0,
    parentId: parent?.id ?? 0,
    media: findMedia(world, input.ids('media_id_list')),
    opinion: isOpinion
      ? {
          treatment: input.text('treatment'),
          supplemental: input.text('supplemental'),
          diseaseIds: input.ids('diseases_id'),
        }
      : undefined,
  });
}

export const comments: Handlers = {
  'GET /post/comment': (call) =>
    pageOf(threadsInOrder(call), call.input, (thread) => commentRecord(call, thread)),

  'POST /post/comment/create': (call) => {
    const comment = commentSent(call);
    // One of text, opinion or media is enough. The test precedes the store, so a refused comment
    // is not kept.
    if (!comment.content && !comment.opinion && comment.media.length === 0) refuse('评论内容不能为空');
    call.world.comments.set(comment.id, comment);
    const parent = call.world.comments.get(comment.parentId);
    return {
      ...commentRecord(call, comment),
      parent: parent && commentRecord(call, parent),
      wallet_info: rewardFor('comment', call),
    };
  },

  'DELETE /post/comment': ({ input, me, world }) => {
    const comment = findComment(world, input.number('comment_id'));
    // The comment's author, the author of the thread's opener and the post's author may delete; an
    // entry that is not found gives no right.
    const owners = [comment, world.comments.get(comment.threadId), findPost(world, comment.postId)];
    const mayDelete = me.isAdmin || owners.some((owner) => owner?.authorId === me.id);
    if (!mayDelete) refuse('只能删除自己的评论', 403);
    // The replies are gathered into a new array before the first deletion, so deleting cannot
    // disturb the loop.
    for (const { id } of [comment, ...repliesUnder(world, comment)]) world.comments.delete(id);
  },
};
