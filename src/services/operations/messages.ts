import { act, get, type Given, post } from '../operation';

/** The unread counters. */
export const systemMessageCount = get('/api/1.0/config/un-read');
export const systemMessageList = get('/api/1.0/config/un-read-message', { page: 'page', type: 'type' });
/** The signature (`sig`) for logging in to the chat service. */
export const initIM = get('/api/1.0/im/sig');
/** Registers a user whom the chat service does not know yet. */
export const imImport = post('/api/1.0/im/import', { user_id: 'userId' });
/** The reasons that a member can give against a post. */
export const feedbackList = get('/api/1.0/feedback/list');
/** `relationId` is the author's id for reason 2, and the post's for the others. */
export const feedbackSubmit = act('/api/1.0/feedback/submit', {
  feedback_id: 'feedbackId',
  relation_id: 'relationId',
});
export const reportUserReasonList = get('/api/1.0/report/reasons');
export const reportUserSubmit = act(
  '/api/1.0/report/create',
  (args: Given<'reasonId' | 'content' | 'imageIds' | 'userId'>) => ({
    reason_id: args.reasonId,
    content: args.content,
    image_id_list: args.imageIds,
    type: '1',
    relation_id: args.userId,
  }),
);
