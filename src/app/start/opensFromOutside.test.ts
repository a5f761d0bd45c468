import { User } from '@/models/User';
import { open, openUnstacked, switchTab } from '@/platform/navigation';
import { noteHostedScreen } from '@/platform/navigation/front';
import { VE } from '@/platform/storage';
import { handleUrl } from '@/utils/links/handleUrl';
import { homePushQuery, messagesPushQuery, questionsPushQuery } from '@/utils/notifications/pushQueries';
import { loadNoPageBut, showPage, signIn } from '@testing/app';

import { handleNotification, handleWechatOpen } from './opensFromOutside';

jest.mock('@/platform/navigation/moves');
jest.useFakeTimers();

const HOME = '/pages/tabbar/home';
const MESSAGES = '/pages/tabbar/messages';
const QUESTIONS = '/pages/tabbar/question-answer';
const CHAT = '/pages/messages/c2c-message';
const POST = '/pages/post/index?postId=5';

const heard = jest.fn();
for (const event of [homePushQuery, questionsPushQuery, messagesPushQuery]) {
  event.hear((query) => heard(event.name, query));
}

const moves = () =>
  Object.entries({ open, openUnstacked, switchTab }).flatMap(([name, move]) =>
    jest.mocked(move).mock.calls.map(([address]) => `${name} ${address}`),
  );

beforeEach(async () => {
  jest.clearAllMocks();
  await signIn();
});

test.each([
  [{}, `switchTab ${MESSAGES}`],
  [{ path: MESSAGES }, `switchTab ${MESSAGES}`],
  [{ path: '', ext: POST }, `open ${POST}`],
  [{ path: POST, ext: MESSAGES }, `open ${POST}`],
  [{ path: `${CHAT}?userId=7` }, `openUnstacked ${CHAT}?userId=7`],
])('the push %j: %s', async (push, move) => {
  handleNotification(push);
  await jest.runAllTimersAsync();
  expect(moves()).toEqual([move]);
  expect(heard).not.toHaveBeenCalled();
});

test.each([
  ['7', []],
  ['8', [`openUnstacked ${CHAT}?userId=8&showName=8`]],
])('with the chat with 7 in front, the next message of %s moves %j', async (peer, expected) => {
  loadNoPageBut('');
  await showPage(`${CHAT}?userId=7`);
  handleNotification({ path: `${CHAT}?userId=${peer}&showName=${peer}` });
  await jest.runAllTimersAsync();
  expect(moves()).toEqual(expected);
});

test.each([
  [HOME, 'tabType=8&postId=5', 'EventHomeReceivePathQuery', { tabType: '8', postId: '5' }],
  [QUESTIONS, 'q=%E5%BF%83?from=push', 'EventQAReceivePathQuery', { q: '%E5%BF%83' }],
  [MESSAGES, '', 'EventMessageReceivePathQuery', {}],
])('a push to %s?%s switches at once and hands over its query later', async (path, query, event, record) => {
  handleNotification({ path: `${path}?${query}` });
  await jest.advanceTimersByTimeAsync(499);
  expect(moves()).toEqual([`switchTab ${path}`]);
  expect(heard).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(heard.mock.calls).toEqual([[event, record]]);
});

test.each([
  [`from=card&path=${encodeURIComponent(POST)}`, [`open ${POST}`]],
  ['from=card', []],
  ['path=', []],
  ['path=%2Fpages%E0%A4%A', []],
])('WeChat opens the app with %p', async (query, expected) => {
  handleWechatOpen(query);
  await jest.advanceTimersByTimeAsync(499);
  expect(moves()).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  expect(moves()).toEqual(expected);
});

const ways = {
  push: (path: string) => handleNotification({ path }),
  WeChat: (path: string) => handleWechatOpen(`path=${encodeURIComponent(path)}`),
  'QR code': (path: string) => handleUrl(`vesko://jump-page?path=${encodeURIComponent(path)}`),
};

/** The ways from outside on which the address leads anywhere. */
async function waysTo(address: string) {
  const leading: string[] = [];
  for (const [way, follow] of Object.entries(ways)) {
    const before = moves().length;
    follow(address);
    await jest.runAllTimersAsync();
    if (moves().length > before) leading.push(way);
  }
  return leading;
}

test.each([
  [POST, Object.keys(ways)],
  ['/pages/create/home-select-circle?params=%7B%7D', ['push']],
  ['/pages/create/question-successed?postId=7', ['push']],
  ['/pages/login/hint', ['push']],
  ['/pages/invite-code/set-username', ['push']],
  ['/pages/course/paySuccess?contactTeacherUrl=https%3A%2F%2Fexample.com', ['push']],
  ['pages/login/input-sms?phone=13800000000&type=1', ['push']],
  [`${CHAT}?userId=7&showName=客服`, ['push']],
  ['/pages/feedback/index?userId=7', ['push']],
  ['/pages/test-bank/card?chapterId=7&isDaily=1', ['push']],
  ['/pages/nowhere', []],
])('%s is opened by %j', async (address, expected) => {
  expect(await waysTo(address)).toEqual(expected);
});

describe.each([
  ['consent', () => VE.setStorage('isReadHint', undefined)],
  ['token', () => (User.token = undefined)],
])('without the %s', (_, takeAway) => {
  test.each([
    [POST, []],
    [MESSAGES, []],
    ['/pages/web-view/index?url=https%3A%2F%2Fexample.com', []],
    ['/pages/invite-code/my-invite', []],
    ['/pages/invite-code/index', Object.keys(ways)],
  ])('%s is opened by %j', async (address, expected) => {
    await takeAway();
    expect(await waysTo(address)).toEqual(expected);
  });
});

test('no page closes the login that the host shows to the anonymous account', async () => {
  User.currentUser = undefined;
  const hide = noteHostedScreen({ key: 'login', name: 'LoginIndex', kind: 'page' });
  expect(await waysTo(POST)).toEqual([]);
  hide();
});

test.each([
  [POST, Object.keys(ways)],
  [MESSAGES, []],
])('with the anonymous account %s is opened by %j', async (address, expected) => {
  User.currentUser = undefined;
  expect(await waysTo(address)).toEqual(expected);
});
