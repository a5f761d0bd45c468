import { User } from '@/models/User';

import { holds, once } from '../once';
import { change, get, type Given, post, wholeNumber } from '../operation';
import { isSamePost } from '../ownPost';

const groupKeys = { title: 'name', logo_id: 'avatarId', group_type: 'cateId' } as const;

/** The circles of one kind: `type` 2 are the recommended ones, 3 those for exams, 4 the departments. */
export const queryCircleConfig = get('/api/1.0/circle-list', (args: Given<'type', 'topic_id'>) => ({
  type: args.type,
  topic_id: wholeNumber(args.topic_id) || '',
}));
export const circleRecommendInGroupView = get('/api/1.0/circle/recommend');
export const circleHot = get('/api/1.0/circle/hot');
/** The circles under one tab of the discovery page, or those that suit a topic. */
export const circleWithTab = get('/api/1.0/circle/index-list', (args: Given<'tab' | 'page', 'topic_id'>) => ({
  tab: String(args.tab),
  page: String(args.page),
  topic_id: args.topic_id || '',
}));
export const myManageCircleList = get('/api/1.0/circle/user-admin', { user_id: 'userId' });
/** The kinds that a group can be of. */
export const circleCates = get('/api/1.0/circle/types');

/** A circle's title, pictures and entries. Only its home page sends `enter_detail` 1. */
export const requestTestRelatedConfig = get('/api/1.0/circle/detail', {
  check_type: 'check_type',
  enter_detail: ['enter_detail', 0],
});
/** The station record of a circle. */
export const circleDetails = get('/api/1.0/universities/info', {
  university_id: 'circleId',
  check_type: 'topicType',
});
/** `status` is not 0 when the member belongs to the circle. */
export const checkUserCircle = get('/api/1.0/check-info/user-status', { check_info_id: 'id' });
/** Joins the circle `id`, or all of `ids`. */
export const addCircle = change('/api/1.0/check-info/user-add', {
  check_info_id: 'id?',
  check_info_ids: 'ids?',
});
/** Leaves circles. */
export const userRemove = change('/api/1.0/check-info/user-remove', { id_list: 'id_list' });
/** A circle's number of members and the newest of them. */
export const getNewlyJoinRankingList = get('/api/1.0/school-sign-in/new-three', { check_type: 'check_type' });
export const circleQrUrl = post('/api/1.0/circle/qr', { check_info_id: 'circleId' });

export const circleCreate = once(change('/api/1.0/circle/create', groupKeys), {
  newest: () => myManageCircleList({ userId: User.currentUser?.id }),
  // No two uploads have the same id, but the name may have been corrected since.
  isSame: (row, { avatarId, name }) =>
    holds(row.at('logo').text('id'), avatarId) && holds(row.text('title'), name),
});
export const circleUpdate = change('/api/1.0/circle/update', { ...groupKeys, id: 'circleId' });
export const circleAdminList = get('/api/1.0/circle/admin', { check_info_id: 'circleId' });
export const circleAddAdmin = change('/api/1.0/circle/attach-admin', {
  check_info_id: 'circleId',
  admin_id: 'userId',
});
export const circleCancelAdmin = change('/api/1.0/circle/detach-admin', {
  check_info_id: 'circleId',
  admin_id: 'userId',
});
export const circleSearchMembers = post('/api/1.0/circle/search-members', {
  check_info_id: 'circleId',
  name: 'name',
  page: 'page',
});
/** The members of a circle with their check-in days. */
export const circleDakaList = get('/api/1.0/circle/members', { check_info_id: 'circleId', page: 'page' });
export const circleNoticeLatest = get('/api/1.0/check-info/newest-notice', { check_info_id: 'circleId' });
export const circleNoticeList = get('/api/1.0/check-info/notice-list', {
  check_info_id: 'circleId',
  page: 'page',
});
export const circleNoticeCreate = once(
  change('/api/1.0/check-info/store-notice', {
    check_info_id: 'circleId',
    content: 'content',
    images: 'images',
  }),
  {
    newest: ({ circleId }) => circleNoticeList({ circleId, page: 1 }),
    isSame: isSamePost,
  },
);

/** The posts of a circle's tab, of one department, or of a list of departments. */
export const circlePostList = get(
  '/api/1.0/universities/post-list',
  (args: Given<'circleId' | 'type' | 'check_type' | 'page', 'need_image' | 'check_type_list'>) => {
    const { circleId, type, check_type, page, need_image, check_type_list } = args;
    const tab = { type, check_type, page, need_image };
    if (check_type_list) return { university_id: circleId, ...tab, check_type_list };
    return circleId ? { university_id: circleId, ...tab } : tab;
  },
);
/** The feed of the group tab. */
export const circlePosts = get('/api/1.0/circle/posts', { page: 'page', type: ['type', 0] }, { is_app: 1 });
export const qaPosts = get('/api/1.0/circle/qa-posts', {
  page: 'page',
  type: ['type', ''],
  check_type: ['check_type', ''],
  cate: ['cate', ''],
});
export const circleTab = get('/api/1.0/circle/tab', { check_info_id: 'check_info_id' });
export const circleTabPost = get('/api/1.0/circle/tab-post', {
  type: 'type',
  check_info_id: 'check_info_id',
  page: 'page',
});
export const circleTopics = get('/api/1.0/circle/topics', { check_info_id: 'check_info_id' });
export const circleTopicList = get('/api/1.0/universities/topics', {
  university_id: ['circleId', ''],
  check_type: ['check_type', ''],
  page: ['page', ''],
});
/** How far the member has watched a lesson video. */
export const saveCircleCourseProgress = post('/api/1.0/universities/save-progress', {
  post_id: 'postId',
  rate: 'progress',
});

/** The departments whose cases the member follows. */
export const getJoinCaseList = get('/api/1.0/case/circles');
/** Sets the departments whose cases the member follows. */
export const storeCircle = change('/api/1.0/case/store-circles', { list: 'list' });
export const followedCaseList = get('/api/1.0/case/user-followed', { page: 'page' });
