import { change, get, type Given, unlessEmpty } from '../operation';

export const similarQuestion = get('/api/1.0/question/similar', { title: 'title', page: 'page' });
export const answerList = get('/api/1.0/question/answer-post', {
  question_id: 'questionId',
  answer_type: 'type',
  page: 'page',
  post_id: ['postId', ''],
});
/** The newest answers in a station. */
export const newQuestion = get('/api/1.0/post/user-answer-list', {
  page: 'page',
  university_id: ['circleId', ''],
  check_type: ['check_type', ''],
});
/** The questions of a station: `good` "1" for the good ones, "0" for the new. */
export const userQuestionList = get('/api/1.0/post/user-question-list', {
  page: 'page',
  university_id: ['circleId', ''],
  good: ['good', ''],
  check_type: ['check_type', ''],
});
/** The questions that the member is invited to answer. */
export const questionsInvitation = get('/api/1.0/questions/invitation', {
  check_info_id: ['topicType', ''],
  page: ['page', 1],
});
/** Passes over one invitation. */
export const questionsInvitationNext = change('/api/1.0/questions/next', { question_id: 'id' });
export const anwerCount = get('/api/1.0/questions/answer-count');
/** The categories at the top of the Q&A tab. */
export const qaIndex = get('/api/1.0/qa-index');
export const followQuestion = change('/api/1.0/questions/follow', { question_id: 'questionId' });
export const unFollowQuestion = change('/api/1.0/questions/un-follow', { question_id: 'questionId' });
export const followedQuestionList = get(
  '/api/1.0/questions/user-followed',
  ({ userId, page }: Given<'page', 'userId'>) => ({ ...unlessEmpty({ user_id: userId }), page }),
);
/** The tabs of a circle's invitations to answer. */
export const inviteTab = get('/api/1.0/invite-qa/tab', { check_info_id: 'check_info_id' });
/** The questions under one `inviteTab`. */
export const tabPost = get('/api/1.0/invite-qa/tab-post', {
  type: 'type',
  check_info_id: 'check_info_id',
  page: 'page',
});
/** The questions that a push notification named. */
export const pushQuestion = get('/api/1.0/app-push-questions', { question_ids: 'questionIds' });
