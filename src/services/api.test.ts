/*
 * Pins down what the operations send: a call goes through a launched client, which records method,
 * address and body, and the newest record is compared. The comparison is mostly with exact text,
 * so the order of keys, the number or string form of a value and an empty parameter all count.
 */
import { type Client, launchClient } from '@testing/launchClient';

import type { Api } from './api';

type Call = (api: Client['Api']) => Promise<unknown>;

const answerCard = [{ testId: '4', option: 'A,C', index: 0 }];
/**
 * The card's keys are renamed on the way, and `index` is not sent.
 */
const userOptions = '"user_options":[{"test_id":"4","user_option":"A,C"}]';
const tab = { type: 16, check_type: 3, page: 1, need_image: 1 };
const tabQuery = 'type=16&check_type=3&page=1&need_image=1';

/**
 * One client serves all the tests; each takes its own request off the end of `sent`.
 */
let client: Client;
beforeAll(() => {
  client = launchClient();
});

// The title is the expected request: method, address without its prefix, and body. Several rows
// hold a conversion in place: `bgUrl` is encoded twice, from a/b to a%2Fb to a%252Fb, a `topic_id`
// of 135a is cut to 135, and a `type` of 07 becomes 7. An empty `circleId` is left out of the
// query, but is sent as an empty `university_id` once `check_type_list` is given, even as an empty
// list.
test.each<[string, Call]>([
  [
    'GET post/comment?post_id=9&page=undefined&button_trigger=&type=1&sort=0',
    (api) => api.commentList({ postId: 9, page: undefined }),
  ],
  ['POST post/like {"post_id":"9","type":"1"}', (api) => api.postLike({ postId: '9', type: 0 })],
  ['POST check-info/user-add {"check_info_ids":[1,2]}', (api) => api.addCircle({ ids: [1, 2] })],
  ['POST search/home-delete', (api) => api.homeDelete()],
  ['DELETE post/delete {"post_id":"9","_method":"delete"}', (api) => api.deleteMinePost({ postId: '9' })],
  ['POST user/follow {"user_id":"7"}', (api) => api.followUser('7')],
  ['GET user/profile?', (api) => api.userProfile({ userId: '' })],
  ['GET hp/recruit-detail?', (api) => api.recruitDetail()],
  ['GET post/collect-list?page=1&type=&topicType=5', (api) => api.collectPostList({ page: 1, topicType: 5 })],
  ['GET post/recommend?rule=0&page=1&post_id=', (api) => api.homePostList()],
  ['GET post/recommend?rule=0&page=2&post_id=undefined', (api) => api.homePostList({ rule: 0, page: 2 })],
  [
    'GET share/config?id=9&type=2&bgUrl=a%252Fb',
    (api) => api.shareImageConfig({ relativeId: 9, type: 2, bgUrl: 'a/b' }),
  ],
  [
    'POST experience {"experience_id":0,"type":"2","role_type":4,"end_time":"2020"}',
    (api) =>
      api.submitExperience({ type: '1', professionId: 4, dynamicData: { type: '2', end_time: '2020' } }),
  ],
  [
    `POST test-bank/hand-exam {"mode":"0","chapter_id":1,${userOptions}}`,
    (api) => api.submitTestAnswerCard({ mode: '0', chapterId: 1, answerCard }),
  ],
  ['POST game-test/wrong-book/delete {"test_id":15}', (api) => api.faultDeleteGame({ id: '15' })],
  ['GET circle-list?type=1&topic_id=135', (api) => api.queryCircleConfig({ type: 1, topic_id: '135a' })],
  ['GET circle-list?type=1&topic_id=', (api) => api.queryCircleConfig({ type: 1 })],
  ['GET hp/patient-problems?type=7', (api) => api.patientProblems({ type: '07' })],
  [`GET universities/post-list?${tabQuery}`, (api) => api.circlePostList({ ...tab, circleId: '' })],
  [
    `GET universities/post-list?university_id=8&${tabQuery}`,
    (api) => api.circlePostList({ ...tab, circleId: 8 }),
  ],
  [
    `GET universities/post-list?university_id=&${tabQuery}&check_type_list=`,
    (api) => api.circlePostList({ ...tab, circleId: '', check_type_list: [] }),
  ],
  ['GET kc/tab-directories?kc_tab_id=2&kcTabId=2&page=1', (api) => api.chapterTab({ kcTabId: 2, page: 1 })],
])('%s', async (expected, call) => {
  await call(client.Api);
  // If nothing was sent, all three are undefined and join to an empty text, which matches no
  // title.
  const { method, address, body } = client.sent.pop() ?? {};
  // `trim` removes the space that `join` leaves where there is no body.
  expect([method, address?.replace('/api/1.0/', ''), body].join(' ').trim()).toBe(expected);
});

test('a post of content alone carries the defaults and leaves the other keys out', async () => {
  await client.Api.createPost({ content: '你好' });
  const body: Record<string, unknown> = JSON.parse(client.sent.pop()?.body ?? '');
  // Empty lists stay, as the filter drops empty strings alone: 6 of the 28 keys remain.
  const filled = Object.entries(body).filter(([, value]) => value !== '');

  expect(Object.keys(body)).toHaveLength(28);
  expect(Object.fromEntries(filled)).toEqual({
    content: '你好',
    type: '1',
    activity_id: '0',
    diseases_id: [],
    at_users: [],
    department_list: [],
  });
});

test("an operation takes the names of its arguments, not the server's keys, and sends nothing else", async () => {
  type Field = keyof NonNullable<Parameters<typeof Api.valid>[0]>;
  // Stops compiling as soon as any other name would be accepted.
  const args = { certName: '林', certNo: '1' } satisfies Record<Field, string>;
  // A variable, because TypeScript would reject the extra name in a literal passed directly.
  const withMore = { ...args, bizCode: 'FACE' };

  await client.Api.valid(withMore);

  expect(client.sent.pop()?.body).toBe('{"cert_name":"林","cert_no":"1"}');
});
