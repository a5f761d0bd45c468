import { change, remove } from '../operation';

/** Pushes a post to every member. */
export const pushGlobal = change('/api/1.0/post/push-global', { post_id: 'postId' });
/** Takes a question off the popular ones. */
export const removeHot = change('/api/1.0/post/remove-hot', { post_id: 'postId' });
/** Takes a question off those that want help. */
export const removeQaq = change('/api/1.0/post/remove-qaq', { post_id: 'postId' });
export const recommendPost = change('/api/1.0/post/recommend', { post_id: 'postId' });
export const cancelRecommendPost = change('/api/1.0/post/cancel-recommend', { post_id: 'postId' });
/** Pins a post: `type` "0" in the home feed, "1" in its topic, "4" on the check-in board. */
export const setPostTopping = change('/api/1.0/post/topping', { post_id: 'postId', type: 'type' });
export const cancelPostTopping = remove(
  '/api/1.0/post/cancel-topping',
  { post_id: 'postId', type: 'type' },
  { _method: 'delete' },
);
export const recommendPostToTopic = change('/api/1.0/post/recommend-to-topic', {
  post_id: 'postId',
  topic_id: 'topicId',
});
export const cancelRecommendPostToTopic = change('/api/1.0/post/cancel-recommend-to-topic', {
  post_id: 'postId',
  topic_id: 'topicId',
});
export const recommendPostToQuestion = change('/api/1.0/post/recommend-to-question', { post_id: 'postId' });
export const cancelRecommendPostToQuestion = change('/api/1.0/post/cancel-recommend-to-question', {
  post_id: 'postId',
});
export const recommendPostToInviteAnswer = change('/api/1.0/questions/invite-recommend', {
  post_id: 'postId',
});
export const cancelRecommendPostToInviteAnswer = change('/api/1.0/questions/cancel-invite-recommend', {
  post_id: 'postId',
});
export const illnessRecommendPost = change('/api/1.0/post/recommend-disease', { post_id: 'postId' });
export const cancelIllnessRecommend = change('/api/1.0/post/cancel-recommend-disease', { post_id: 'postId' });
export const illnessRecommendPost_medicine = change('/api/1.0/post/recommend-medicine', {
  post_id: 'postId',
});
export const cancelIllnessRecommend_medicine = change('/api/1.0/post/cancel-recommend-medicine', {
  post_id: 'postId',
});
/** Features a post. */
export const recommendGoodDaka = change('/api/1.0/post/diary-recommend', { post_id: 'postId' });
export const cancelRecommendGoodDaka = change('/api/1.0/post/diary-cancel-recommend', { post_id: 'postId' });
/** Features a post within the circle `topicType`, for that circle's administrators. */
export const groupGoodPostToDaka = change('/api/1.0/post/group-recommend', {
  post_id: 'postId',
  check_info_id: 'topicType',
});
export const groupCancelGoodPostToDaka = change('/api/1.0/post/group-cancel-recommend', {
  post_id: 'postId',
  check_info_id: 'topicType',
});
/** Recommends a post on the check-in board. */
export const recommendPostToDaka = change('/api/1.0/post/recommend-to-check-in', { post_id: 'postId' });
export const cancelRecommendPostToDaka = change('/api/1.0/post/cancel-recommend-to-check-in', {
  post_id: 'postId',
});
/** Recommends a post on the anonymous board. */
export const debunkPostToDaliao = change('/api/1.0/posts/recommend-anon', { post_id: 'postId' });
/** Undoes `debunkPostToDaliao`. */
export const debunkGetDaliaoUpdate = change('/api/1.0/posts/cancel-recommend-anon', { post_id: 'postId' });
export const recommendGoodQuestion = change('/api/1.0/post/gq-recommend', { post_id: 'postId' });
export const cancelRecommendGoodQuestion = change('/api/1.0/post/gq-cancel-recommend', { post_id: 'postId' });

export const recommendPostToCircle = change('/api/1.0/universities/post-recommend', { post_id: 'postId' });
export const cancelRecommendPostToCircle = change('/api/1.0/universities/post-cancel-recommend', {
  post_id: 'postId',
});
export const toppingPostToCircle = change('/api/1.0/circle/top-recommend', { post_id: 'postId' });
export const cancelToppingPostToCircle = change('/api/1.0/circle/top-cancel-recommend', {
  post_id: 'postId',
});
