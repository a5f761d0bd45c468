import { User } from '@/models/User';
import { circleIds, postIds } from '@preview/backend/seed/ids';
import { commentsWhere } from '@preview/backend/world/comments';
import { addPost } from '@preview/backend/world/posts';
import { backend, signIn } from '@testing/app';
import { seededPost } from '@testing/backend';
import { sentTo } from '@testing/steps';

import { Api } from './api';
import { attempt, fieldsOf } from './response';

const TEXT = '夜班第三天，急诊收了两例主动脉夹层';

const post = { content: TEXT, checkType: circleIds.nightShift, type: 18 };
const guide = {
  title: '胸痛中心流程',
  ext: 'pdf',
  size: 52_000,
  price: '0',
  downloadUrl: 'https://files.test/flow.pdf',
  securityLevel: 0,
  cateId: 1,
  topicType: '',
};
const publish = () => attempt(Api.createPost(post));
const postsSent = () => sentTo('/post/create').length;
const loseOnce = (kind: 'halfway' | 'html', path: string) =>
  backend().troubles.set(kind, { path, once: true });

beforeEach(() => signIn());
afterEach(() => jest.useRealTimers());

test.each<[string, string, () => ReturnType<typeof Api.createPost>]>([
  ['a post', '/post/create', () => Api.createPost(post)],
  ['a question', '/post/create', () => Api.createPost({ title: '怎么看？', content: TEXT, type: 2 })],
  ['an anonymous post', '/post/create', () => Api.createPost({ content: TEXT, type: 7 })],
  [
    'an answer',
    '/post/create',
    () => Api.createPost({ content: TEXT, type: 3, questionId: postIds.question }),
  ],
  ['a case', '/post/create', () => Api.createPost({ title: '胸痛一例', type: 16, medias: [] })],
  [
    "a lesson's question",
    '/kc/lesson-qa',
    () => Api.lessonQa({ lessonId: 5, type: 20, content: TEXT, images: [] }),
  ],
  [
    'an entry in a discussion',
    '/post/comment/create',
    () => Api.submitComment({ postId: postIds.structuredCase, content: TEXT, type: '4' }),
  ],
  [
    'a reply',
    '/post/comment/create',
    () => {
      const [comment] = commentsWhere(backend().world, ({ postId }) => postId === postIds.experience);
      return Api.submitComment({ postId: postIds.experience, content: TEXT, replyId: comment?.id });
    },
  ],
  [
    'an opinion',
    '/post/comment/create',
    () => Api.submitComment({ postId: postIds.structuredCase, treatment: TEXT, diseases_id: [1] }),
  ],
  [
    'a notice',
    '/check-info/store-notice',
    () => Api.circleNoticeCreate({ circleId: circleIds.ecg, content: TEXT, images: [] }),
  ],
  [
    'a group',
    '/circle/create',
    () => Api.circleCreate({ name: '读片会', avatarId: seededPost(postIds.plain).media[0]?.id, cateId: 1 }),
  ],
  ['a document', '/datum/create', () => Api.datumCreate(guide)],
])('%s whose response was lost is found, and not made again', async (_, path, send) => {
  loseOnce('halfway', path);
  expect(await attempt(send())).toBeUndefined();
  const found = fieldsOf(await send());
  expect(found.text('id')).not.toBe('');
  expect(sentTo(path)).toHaveLength(1);

  // Whoever sends it once more after the success means it.
  expect(fieldsOf(await send()).text('id')).not.toBe(found.text('id'));
});

const MINUTE = 60_000;
const DAY = 86_400_000;

test.each([
  ['just made', {}, 1],
  ['made while the phone is five minutes ahead', { createdAt: Date.now() - 5 * MINUTE }, 1],
  ['of last week', { createdAt: Date.now() - 7 * DAY }, 2],
  ['of another type', { type: 1 }, 2],
  ['in another circle', { circleId: circleIds.ecg }, 2],
  ['with a picture', { media: [{ id: 7, type: 'image/jpeg', url: '' }] }, 2],
  ['by another member', { authorId: 12 }, 2],
])('an equal post %s: %j makes it %d requests', async (_, particulars, requests) => {
  loseOnce('html', '/post/create');
  await publish();
  const authorId = Number(User.currentUser?.id);
  const { type, content, checkType: circleId } = post;
  addPost(backend().world, { authorId, type, content, circleId, ...particulars });
  await publish();
  expect(postsSent()).toBe(requests);
});

test('an equal answer to another question is not taken for this one', async () => {
  const answer = (questionId: number) => attempt(Api.createPost({ content: TEXT, type: 3, questionId }));
  loseOnce('html', '/post/create');
  await answer(postIds.question);
  await answer(postIds.unansweredQuestion);
  await answer(postIds.question);
  expect(postsSent()).toBe(3);
});

test('nothing is sent again while the list does not come', async () => {
  loseOnce('halfway', '/post/create');
  await publish();
  loseOnce('html', '/user/trends');
  expect([await publish(), postsSent()]).toEqual([undefined, 1]);
  expect([(await publish())?.data.code, postsSent()]).toEqual([200, 1]);
});

test('the same words on the next day are a new post', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  loseOnce('halfway', '/post/create');
  await publish();
  jest.setSystemTime(Date.now() + DAY);
  await publish();
  expect(postsSent()).toBe(2);
});
