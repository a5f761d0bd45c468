/*
 * Writes the comments that a world starts with: first the notable threads, which may have ids and
 * replies of their own, then stock responses to the given posts. Both pass through the same step,
 * which hands out the missing ids from one counter and flattens the threads into a single list,
 * with replies right behind their thread. The same posts and the same time give the same comments.
 */
import { aComment, type Comment } from '../world/comments';
import { PostType, type Post } from '../world/posts';
import { MINUTE } from '../world/time';
import { postIds } from './ids';
import { colleagueAt } from './members';
import { notableThreads, responses, type Thread } from './texts/comments';

/**
 * The counter starts here and only rises, so ids written out in the notable threads must lie
 * outside the range it runs through.
 */
const FIRST_UNNAMED_ID = 5100;

/** A well-liked post has been commented on, too. */
function responseCount(post: Post) {
  if (post.id === postIds.experience) return responses.length;
  // Cases get none. Otherwise 30 likes give 2 responses, no likes give none, and from 101 likes on
  // the limit of 6 holds.
  return post.type === PostType.case ? 0 : Math.min(6, Math.ceil(post.otherLikes / 20));
}

function responsesTo(post: Post, now: number): Thread[] {
  const count = responseCount(post);
  const age = (now - post.createdAt) / MINUTE;
  // The times are shares of the post's age, so a response falls after the post and before now.
  // Three responses come at 90, 70 and 50 percent of that age, the oldest first.
  return Array.from({ length: count }, (_, index) => ({
    postId: post.id,
    by: colleagueAt(post.id + index * 7),
    minutesAgo: age * (0.9 - (0.6 * index) / count),
    content: responses[(post.id + index) % responses.length],
    otherLikes: (post.id + index) % 4,
  }));
}

export function seedComments(posts: Post[], now: number): Comment[] {
  let nextId = FIRST_UNNAMED_ID;
  const written = (by: number, minutesAgo: number) => ({
    authorId: by,
    createdAt: now - minutesAgo * MINUTE,
  });

  const threads = [...notableThreads, ...posts.flatMap((post) => responsesTo(post, now))];
  // The default is worked out only for a thread without an id, so a named thread does not use up a
  // number.
  return threads.flatMap(({ id = nextId++, by, minutesAgo, replies = [], ...fields }) => {
    // Read after the thread has taken its own id, so it is the number that the first reply is
    // about to get. An unnamed thread 5100 has the replies 5101 and 5102; if the second answers
    // the first, its parentId is 5101 while its threadId stays 5100.
    const firstReplyId = nextId;
    return [
      aComment({ id, ...fields, ...written(by, minutesAgo) }),
      ...replies.map((reply) =>
        aComment({
          id: nextId++,
          postId: fields.postId,
          threadId: id,
          parentId: reply.toFirstReply ? firstReplyId : id,
          content: reply.content,
          ...written(reply.by, reply.minutesAgo),
        }),
      ),
    ];
  });
}
