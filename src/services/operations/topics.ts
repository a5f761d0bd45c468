import { change, get, post } from '../operation';

export const topicDetails = get('/api/1.0/topic/detail', { topic_id: 'topicId' });
export const topicPostList = get('/api/1.0/topic/topic-post-list', {
  rule: 'rule',
  topic_id: 'topicId',
  page: 'page',
  img_required: 'img_required',
});
/** The posts under the topics of an activity. */
export const topicActivity = post('/api/1.0/topics/post-list', {
  topic_id_list: 'topic_id_list',
  page: 'page',
  img_required: 'img_required',
  type: 'type',
  activity_id: 'activity_id',
});
export const followTopic = change('/api/1.0/topic/follow', { topic_id: 'topicId' });
export const cancelFollowTopic = change('/api/1.0/topic/un-follow', { topic_id: 'topicId' });
/** The topics that a composer offers; `rec` "1" asks for the recommended ones. */
export const publishTopicMore = get(
  '/api/1.0/topic/publish-more',
  { 'check_info_type_list[]': 'groupIds', rec: 'rec' },
  { page: '1' },
);
/** The topics that the member often writes under. */
export const publishTopicUser = post(
  '/api/1.0/topic/user-common',
  { check_info_type_list: 'groupIds' },
  { page: '1' },
);
