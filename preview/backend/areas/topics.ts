import type { Handlers, Call } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { topicRecord } from '../records/circle';
import { pageOfPosts } from '../records/post';
import { topicIds } from '../seed/ids';
import { findTopic, topicsWhere, type Topic } from '../world/circles';
import { postsWhere } from '../world/posts';

/** Common for everybody from the start. The first is a recommended topic too. */
const USUAL_TOPICS: number[] = [topicIds.ecg, topicIds.firstYear];

const topicAskedFor = ({ input, world }: Call) => findTopic(world, input.number('topic_id'));

const pageOfTopics = (call: Call, fits: (topic: Topic) => boolean) =>
  pageOf(topicsWhere(call.world, fits), call.input, (topic) => topicRecord(call, topic));

const offeredTopics = (call: Call) =>
  pageOfTopics(call, (topic) => topic.isRecommended === (call.input.number('rec') === 1));

export const topics: Handlers = {
  'GET /topic/detail': (call) => topicRecord(call, topicAskedFor(call)),

  'GET /topic/topic-post-list': (call) => {
    const { id } = topicAskedFor(call);
    return pageOfPosts(
      call,
      postsWhere(call.world, (post) => post.topicIds.includes(id)),
    );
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
