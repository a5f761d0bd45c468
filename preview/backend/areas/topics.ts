import type { Handlers, Call } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { topicRecord } from '../records/circle';
import { pageOfPosts } from '../records/post';
import { topicIds } from '../seed/ids';
import { findTopic, topicsWhere, type Topic } from '../world/circles';
import { type Order, orders } from '../world/orders';
import { type Post, postsWhere } from '../world/posts';

/** Common for everybody from the start. The first is a recommended topic too. */
const USUAL_TOPICS: number[] = [topicIds.ecg, topicIds.firstYear];

/** By the `rule` of `topic-post-list`. */
const RULES: Record<number, Order> = { 1: orders.hot, 3: orders.featured, 5: orders.lastReply };

/** By the `type` of `topics/post-list`. */
const ACTIVITY_LISTS: Record<number, Order> = { 1: orders.hot, 2: orders.featured };

function postsOfTopics({ input, world }: Call, ids: number[]) {
  const isShown = (post: Post) => post.media.length > 0 || input.number('img_required') !== 1;
  return postsWhere(world, (post) => post.topicIds.some((id) => ids.includes(id)) && isShown(post));
}

const topicAskedFor = ({ input, world }: Call) => findTopic(world, input.number('topic_id'));

const pageOfTopics = (call: Call, fits: (topic: Topic) => boolean) =>
  pageOf(topicsWhere(call.world, fits), call.input, (topic) => topicRecord(call, topic));

const offeredTopics = (call: Call) =>
  pageOfTopics(call, (topic) => topic.isRecommended === (call.input.number('rec') === 1));

export const topics: Handlers = {
  'GET /topic/detail': (call) => topicRecord(call, topicAskedFor(call)),

  'GET /topic/topic-post-list': (call) => {
    const { input, world } = call;
    const posts = postsOfTopics(call, [topicAskedFor(call).id]);
    return pageOfPosts(call, (RULES[input.number('rule')] ?? orders.newest)(posts, world));
  },

  'POST /topics/post-list': (call) => {
    const { input, world } = call;
    const posts = postsOfTopics(call, input.ids('topic_id_list'));
    return pageOfPosts(call, (ACTIVITY_LISTS[input.number('type')] ?? orders.newest)(posts, world));
  },

  'POST /topic/follow': (call) => {
    topicAskedFor(call).followedBy.add(call.me.id);
  },

  'POST /topic/un-follow': (call) => {
    topicAskedFor(call).followedBy.delete(call.me.id);
  },

  'GET /topic/publish-more': offeredTopics,
  'GET /topic/publish-recommend': offeredTopics,

  'POST /topic/user-common': (call) => {
    const used = postsWhere(call.world, (post) => post.authorId === call.me.id).flatMap(
      (post) => post.topicIds,
    );
    return pageOfTopics(call, ({ id }) => USUAL_TOPICS.includes(id) || used.includes(id));
  },

  'GET /universities/topics': (call) =>
    pageOfTopics(call, (topic) => topic.circleId === call.input.number('check_type')),
};
