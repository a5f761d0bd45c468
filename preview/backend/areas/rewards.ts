/*
 * Lets a member tip an article or a post. Paying takes two requests: `/reward/pay` stores an
 * unpaid order and answers with the payment data, then `/reward/notify` finds that order by its id
 * and marks it paid.
 */
import { refuse, withoutToken, type Handlers } from '../frame/handlers';
import { orderRecord } from '../records/order';
import { userRecordOf } from '../records/user';
import { findArticle } from '../seed/articles';
import { findPost } from '../world/posts';
import { rewardOrders, rewardsOn } from '../world/rewards';

/**
 * Ids follow the position, from 1, so id 2 is 6.6元. Reordering the prices changes what an id
 * costs.
 */
const PRICES = [2, 6.6, 8.8, 18].map((price, index) => ({ id: index + 1, text: `${price}元`, price }));

/**
 * Any other `type` is looked up among the posts.
 */
const REWARD_OF_ARTICLE = 1;

export const rewards: Handlers = {
  'GET /reward/list': () => PRICES,

  'GET /post/reward-list': (call) =>
    rewardsOn(call.world, call.input.number('post_id')).map(({ id, payerId }) => ({
      id,
      user: userRecordOf(call, payerId),
    })),

  'POST /reward/pay': ({ input, me, world }) => {
    const { price } = PRICES.find(({ id }) => id === input.number('id')) ?? refuse('没有这个金额');
    const postId = input.number('post_id');
    const rewarded =
      input.number('type') === REWARD_OF_ARTICLE ? findArticle(postId) : findPost(world, postId);
    // The same id goes into the stored order and the payment record, which is how the notification
    // finds its way back.
    const id = world.nextId();
    rewardOrders(world).push({ id, postId: rewarded.id, payerId: me.id, isPaid: false });
    return orderRecord(id, price, '/reward/notify');
  },

  /** Called by the host's stand-in, in WeChat's place. */
  'GET /reward/notify': withoutToken(({ input, world }) => {
    const order =
      rewardOrders(world).find(({ id }) => id === input.number('order_id')) ?? refuse('订单不存在');
    // Changes the stored order in place, so a repeated notification has no further effect.
    order.isPaid = true;
  }),
};
