/*
 * Lets administrators and circle managers act on a post: delete it, pin it, recommend it or take
 * it off a list. Each operation is a small deed wrapped in a check of rights, and the wrapper
 * finds the post and passes it on. Most deeds only add or delete a flag on the post, which other
 * lists read later.
 */
import { refuse, type Handler, type Handlers, type Call } from '../frame/handlers';
import { findCircle, requireManager } from '../world/circles';
import type { Post, PostFlag } from '../world/posts';
import { postAskedFor } from './posts';

/**
 * The wrappers drop the result, so a deed may be a bare `add` or `delete`.
 */
type Deed = (post: Post, call: Call) => unknown;

const byAdmin =
  (deed: Deed): Handler =>
  (call) => {
    // Comes before the post is looked up, so others are refused without learning whether it
    // exists.
    if (!call.me.isAdmin) refuse('只有管理员可以操作', 403);
    deed(postAskedFor(call), call);
  };

/**
 * Here the post must be found first, because its `circleId` decides whose rights are checked.
 */
const byCircleManager =
  (deed: Deed): Handler =>
  (call) => {
    const post = postAskedFor(call);
    requireManager(findCircle(call.world, post.circleId), call.me);
    deed(post, call);
  };

/**
 * Flags behave as a set: recommending twice is the same as once, and one cancel undoes it.
 */
const set = (flag: PostFlag) => byAdmin((post) => post.flags.add(flag));
const unset = (flag: PostFlag) => byAdmin((post) => post.flags.delete(flag));

/**
 * Takes the post out of the world's map only. Whatever still holds its id must cope with finding
 * nothing.
 */
const remove: Deed = (post, { world }) => world.posts.delete(post.id);

/**
 * A type of 4 pins with `check_in_topping`, for example. Type 2 or 3 has no entry and is refused
 * by `pinOf` before a flag changes.
 */
const PINS: Record<number, PostFlag> = { 0: 'topping', 1: 'topic_topping', 4: 'check_in_topping' };

const pinOf = ({ input }: Call) => PINS[input.number('type')] ?? refuse('置顶类型不正确');

/**
 * `push-global` checks rights and post but changes nothing. `remove-hot` and `remove-qaq` mark the
 * post in `removedFrom`, which the question lists consult. `diary-recommend` and `group-recommend`
 * share the flag `choice_recommend`, so cancelling one cancels the other too.
 */
export const moderation: Handlers = {
  'DELETE /post/force-delete': byAdmin(remove),
  'POST /post/push-global': byAdmin(() => undefined),
  'POST /post/remove-hot': byAdmin((post) => post.removedFrom.add('popular')),
  'POST /post/remove-qaq': byAdmin((post) => post.removedFrom.add('helpWanted')),

  'POST /post/topping': byAdmin((post, call) => post.flags.add(pinOf(call))),
  'DELETE /post/cancel-topping': byAdmin((post, call) => post.flags.delete(pinOf(call))),

  'POST /post/recommend': set('institution_recommend'),
  'POST /post/cancel-recommend': unset('institution_recommend'),
  'POST /post/recommend-to-topic': set('topic_recommend'),
  'POST /post/cancel-recommend-to-topic': unset('topic_recommend'),
  'POST /post/recommend-to-question': set('question_recommend'),
  'POST /post/cancel-recommend-to-question': unset('question_recommend'),
  'POST /questions/invite-recommend': set('invite_recommend'),
  'POST /questions/cancel-invite-recommend': unset('invite_recommend'),
  'POST /post/recommend-disease': set('recommend_disease'),
  'POST /post/cancel-recommend-disease': unset('recommend_disease'),
  'POST /post/recommend-medicine': set('recommend_medicine'),
  'POST /post/cancel-recommend-medicine': unset('recommend_medicine'),
  'POST /post/diary-recommend': set('choice_recommend'),
  'POST /post/diary-cancel-recommend': unset('choice_recommend'),
  'POST /post/recommend-to-check-in': set('check_in_recommend'),
  'POST /post/cancel-recommend-to-check-in': unset('check_in_recommend'),
  'POST /posts/recommend-anon': set('anon_recommend'),
  'POST /posts/cancel-recommend-anon': unset('anon_recommend'),
  'POST /post/gq-recommend': set('gq_recommend'),
  'POST /post/gq-cancel-recommend': unset('gq_recommend'),
  'POST /universities/post-recommend': set('school_recommend'),
  'POST /universities/post-cancel-recommend': unset('school_recommend'),
  'POST /circle/top-recommend': set('top_circle'),
  'POST /circle/top-cancel-recommend': unset('top_circle'),

  'DELETE /post/group-delete': byCircleManager(remove),
  'POST /post/group-recommend': byCircleManager((post) => post.flags.add('choice_recommend')),
  'POST /post/group-cancel-recommend': byCircleManager((post) => post.flags.delete('choice_recommend')),
};
