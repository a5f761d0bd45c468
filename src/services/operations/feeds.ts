import { get, type Given } from '../operation';

/** Recommended posts: `rule` 0 for the home feed, 1 for the videos that follow `postId`. */
export const homePostList = get(
  '/api/1.0/post/recommend',
  ({ rule, page, postId }: Given<'rule' | 'page', 'postId'> = { rule: 0, page: 1, postId: '' }) => ({
    rule,
    page,
    post_id: postId,
  }),
);
/** The posts of one kind; cases (`type` 16) can be narrowed to a list of departments. */
export const newHomeList = get('/api/1.0/posts/home-list', {
  type: 'type',
  page: 'page',
  check_type_list: ['check_type_list', []],
});
export const allPostList = get('/api/1.0/post/index-list', { page: 'page' });
export const userFollowPostList = get('/api/1.0/post/follow-post', { type: 'type', page: 'page' });
export const getRecommendTopPostList = get('/api/1.0/post/recommend-top');
export const hotQuestionList = get('/api/1.0/post/popular-question', { page: 'page' });
export const hotAnswerList = get('/api/1.0/post/popular-answer', { page: 'page' });
export const homeBanner = get('/api/1.0/home/banner');
export const postsTabs = get('/api/1.0/posts/tabs', { type: ['type', '1'] });
/** The labels for a question, under the parent label `pid`. */
export const postsLabels = get('/api/1.0/posts/labels', { pid: ['pid', ''] });
export const moreVideo = get('/api/1.0/posts/more-video', { tag_id: 'tag_id', post_id: 'post_id' });
/** The anonymous board. */
export const debunkList = get('/api/1.0/posts/anon-list', { type: 'type', page: 'page' });

/** The member's check-ins in a circle (`days`, `today_check_in`). */
export const dakaStatus = get('/api/1.0/post/check-in-status', { check_type: ['checkType', '1'] });
export const hotStationPostList = get('/api/1.0/post/check-in-recommend-post', {
  page: 'page',
  type: ['type', '1'],
  check_type: ['check_type', '1'],
});
/** The member's own check-in posts. */
export const myStationPostList = get('/api/1.0/post/check-in-post', { page: 'page' });
/** Any user's check-in posts. */
export const myDakaList = get('/api/1.0/post/check-in-post', {
  user_id: 'userId',
  page: 'page',
  type: 'type',
});
/** The three leading check-ins of a circle. */
export const checkTop3List = get('/api/1.0/post/check-in-top3', { check_type: 'check_type' });
export const dakaRankDays = get('/api/1.0/post/check-in/rank-days', {
  check_type: 'check_type',
  page: 'page',
});
export const dakaRankList = get(
  '/api/1.0/post/check-in/rank',
  (args: Given<'day' | 'check_type' | 'page'>) => args,
);
