import { post, remove } from '../operation';

/** Pushes a post to every member. */
export const pushGlobal = post('/api/1.0/post/push-global', { post_id: 'postId' });
/** Takes a question off the popular ones. */
export const removeHot = post('/api/1.0/post/remove-hot', { post_id: 'postId' });
/** Takes a question off those that want help. */
export const removeQaq = post('/api/1.0/post/remove-qaq', { post_id: 'postId' });
export const recommendPost = post('/api/1.0/post/recommend', { post_id: 'postId' });
export const cancelRecommendPost = post('/api/1.0/post/cancel-recommend', { post_id: 'postId' });
/** Pins a post: `type` "0" in the home feed, "1" in its topic, "4" on the check-in board. */
export const setPostTopping = post('/api/1.0/post/topping', { post_id: 'postId', type: 'type' });
export const cancelPostTopping = remove(
  '/api/1.0/post/cancel-topping',
  { post_id: 'postId', type: 'type' },
  { _method: 'delete' },
);
export const recommendPostToTopic = post('/api/1.0/post/recommend-to-topic', {
  post_id: 'postId',
  topic_id: 'topicId',
});
export const cancelRecommendPostToTopic = post('/api/1.0/post/cancel-recommend-to-topic', {
  post_id: 'postId',
  topic_id: 'topicId',
});
export const recommendPostToQuestion = post('/api/1.0/post/recommend-to-question', { post_id: 'postId' });
export const cancelRecommendPostToQuestion = post('/api/1.0/post/cancel-recommend-to-question', {
  post_id: 'postId',
});
export const recommendPostToInviteAnswer = post('/api/1.0/questions/invite-recommend', { post_id: 'postId' });
export const cancelRecommendPostToInviteAnswer = post('/api/1.0/questions/cancel-invite-recommend', {
  post_id: 'postId',
});
export const illnessRecommendPost = post('/api/1.0/post/recommend-disease', { post_id: 'postId' });
export const cancelIllnessRecommend = post('/api/1.0/post/cancel-recommend-disease', { post_id: 'postId' });
export const illnessRecommendPost_medicine = post('/api/1.0/post/recommend-medicine', { post_id: 'postId' });
export const cancelIllnessRecommend_medicine = post('/api/1.0/post/cancel-recommend-medicine', {
  post_id: 'postId',
});
/** Features a post. */
export const recommendGoodDaka = post('/api/1.0/post/diary-recommend', { post_id: 'postId' });
export const cancelRecommendGoodDaka = post('/api/1.0/post/diary-cancel-recommend', { post_id: 'postId' });
/** Features a post within the circle `topicType`, for that circle's administrators. */
export const groupGoodPostToDaka = post('/api/1.0/post/group-recommend', {
  post_id: 'postId',
  check_info_id: 'topicType',
});
export const groupCancelGoodPostToDaka = post('/api/1.0/post/group-cancel-recommend', {
  post_id: 'postId',
  check_info_id: 'topicType',
});
/** Recommends a post on the check-in board. */
export const recommendPostToDaka = post('/api/1.0/post/recommend-to-check-in', { post_id: 'postId' });
export const cancelRecommendPostToDaka = post('/api/1.0/post/cancel-recommend-to-check-in', {
  post_id: 'postId',
});
/** Recommends a post on the anonymous board. */
export const debunkPostToDaliao = post('/api/1.0/posts/recommend-anon', { post_id: 'postId' });
/** Undoes `debunkPostToDaliao`. */
export const debunkGetDaliaoUpdate = post('/api/1.0/posts/cancel-recommend-anon', { post_id: 'postId' });
export const recommendGoodQuestion = post('/api/1.0/post/gq-recommend', { post_id: 'postId' });
export const cancelRecommendGoodQuestion = post('/api/1.0/post/gq-cancel-recommend', { post_id: 'postId' });

export const recommendPostToCircle = post('/api/1.0/universities/post-recommend', { post_id: 'postId' });
export const cancelRecommendPostToCircle = post('/api/1.0/universities/post-cancel-recommend', {
  post_id: 'postId',
});
export const toppingPostToCircle = post('/api/1.0/circle/top-recommend', { post_id: 'postId' });
export const cancelToppingPostToCircle = post('/api/1.0/circle/top-cancel-recommend', { post_id: 'postId' });
