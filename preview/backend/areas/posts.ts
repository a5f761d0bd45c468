/*
 * Answers the calls on a post: reading, viewing, deleting, liking, collecting, following and
 * listing answers. Likes, collections and follows are sets of member ids, so one pair of handler
 * makers, `enter` and `leave`, serves them, given a function that picks the set from the call. A
 * like goes through its own handler because it may also earn a reward.
 */
import { refuse, type Handler, type Handlers, type Call } from '../frame/handlers';
import { defineState, defineStateById } from '../frame/state';
import { pageOfPosts, postRecord } from '../records/post';
import { postIds } from '../seed/ids';
import { findComment } from '../world/comments';
import { answersTo, findPost } from '../world/posts';
import { book, yuanText } from '../world/wallets';
import { questionDetail } from './testPractice';

export const postAskedFor = ({ input, world }: Call, key = 'post_id') => findPost(world, input.number(key));

const testQuestionAskedFor = ({ input, world }: Call) => world.tests.questions.get(input.number('post_id'));

/** The `type` by which a like names a comment or an article, and a collection an article. */
const LIKE_OF_COMMENT = 2;
const LIKE_OF_ARTICLE = 3;
const COLLECTION_OF_ARTICLE = 2;

/** Who has liked and collected an article. Articles have ids of their own but go through the posts' operations. */
export const marksOfArticle = defineStateById(() => ({
  likedBy: new Set<number>(),
  collectedBy: new Set<number>(),
}));

/**
 * The same `post_id` is looked up in different places: among the comments for type 2, among the
 * articles' marks for 3, and among the posts for anything else.
 */
function likers(call: Call) {
  const id = call.input.number('post_id');
  const type = call.input.number('type');
  if (type === LIKE_OF_COMMENT) return findComment(call.world, id).likedBy;
  return (type === LIKE_OF_ARTICLE ? marksOfArticle(call.world, id) : postAskedFor(call)).likedBy;
}

function collectors(call: Call) {
  const isArticle = call.input.number('type') === COLLECTION_OF_ARTICLE;
  if (isArticle) return marksOfArticle(call.world, call.input.number('post_id')).collectedBy;
  // A test question with this id comes before a post, as in `GET /post/detail`. A post that shared
  // its id could not be collected.
  return (testQuestionAskedFor(call) ?? postAskedFor(call)).collectedBy;
}

const followers = (call: Call) => postAskedFor(call, 'question_id').followedBy;

/**
 * The set is picked anew at each call, since it depends on the input. Entering twice leaves the
 * set as it was.
 */
const enter =
  (setOf: (call: Call) => Set<number>): Handler =>
  (call) => {
    setOf(call).add(call.me.id);
  };

const leave =
  (setOf: (call: Call) => Set<number>): Handler =>
  (call) => {
    setOf(call).delete(call.me.id);
  };

const DEED_FEN = 18;

/**
 * Holds the deed and the member, as in "like 7", so a member can be paid once for liking and once
 * for commenting, 36 fen together.
 */
const paidRewards = defineState(() => new Set<string>());

/** The check-in reward for a deed on the post that `post_id` names, or the empty list. */
export function rewardFor(deed: 'like' | 'comment', { input, me, world }: Call) {
  const reward = `${deed} ${me.id}`;
  if (input.number('post_id') !== postIds.rewarding || paidRewards(world).has(reward)) return [];
  paidRewards(world).add(reward);
  book(world, me, '互动打卡奖励', DEED_FEN);
  return { amount: yuanText(DEED_FEN) };
}

export const posts: Handlers = {
  'GET /post/detail': (call) => {
    const question = testQuestionAskedFor(call);
    return question ? questionDetail(call, question) : postRecord(call, postAskedFor(call));
  },

  'POST /post/view': (call) => {
    postAskedFor(call).views += 1;
  },

  'DELETE /post/delete': (call) => {
    const post = postAskedFor(call);
    if (post.authorId !== call.me.id) refuse('只能删除自己发布的内容', 403);
    call.world.posts.delete(post.id);
  },

  'POST /post/like': (call) => {
    // Unliking leaves `paidRewards` alone, so liking the post again enters the member but pays
    // nothing.
    likers(call).add(call.me.id);
    return rewardFor('like', call);
  },
  'POST /post/unlike': leave(likers),

  'POST /post/collect': enter(collectors),
  'POST /post/un-collect': leave(collectors),

  'POST /questions/follow': enter(followers),
  'POST /questions/un-follow': leave(followers),

  'GET /question/answer-post': (call) =>
    pageOfPosts(call, answersTo(call.world, postAskedFor(call, 'question_id'))),
};
