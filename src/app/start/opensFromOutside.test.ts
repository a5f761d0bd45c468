import { currentPage, open, replace, switchTab } from '@/platform/navigation';
import { homePushQuery, messagesPushQuery, questionsPushQuery } from '@/utils/notifications/pushQueries';

import { handleNotification, handleWechatOpen } from './opensFromOutside';

jest.mock('@/platform/navigation', () => ({
  asAddress: jest.requireActual('@/platform/navigation/address').asAddress,
  currentPage: jest.fn(),
  open: jest.fn(),
  replace: jest.fn(),
  switchTab: jest.fn(),
}));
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
  Object.entries({ open, replace, switchTab }).flatMap(([name, move]) =>
    jest.mocked(move).mock.calls.map(([address]) => `${name} ${address}`),
  );

beforeEach(jest.clearAllMocks);

test.each([
  [{}, HOME, `switchTab ${MESSAGES}`],
  [{ path: MESSAGES }, HOME, `switchTab ${MESSAGES}`],
  [{ path: '', ext: POST }, HOME, `open ${POST}`],
  [{ path: POST, ext: MESSAGES }, CHAT, `open ${POST}`],
  [{ path: `${CHAT}?userId=7` }, HOME, `open ${CHAT}?userId=7`],
  [{ path: `${CHAT}?userId=7` }, CHAT, `replace ${CHAT}?userId=7`],
])('the push %j on %s: %s', (push, path, move) => {
  jest.mocked(currentPage).mockReturnValue({ path, query: {} });
  handleNotification(push);
  jest.runAllTimers();
  expect(moves()).toEqual([move]);
  expect(heard).not.toHaveBeenCalled();
});

test.each([
  [HOME, 'tabType=8&postId=5', 'EventHomeReceivePathQuery', { tabType: '8', postId: '5' }],
  [QUESTIONS, 'q=%E5%BF%83?from=push', 'EventQAReceivePathQuery', { q: '%E5%BF%83' }],
  [MESSAGES, '', 'EventMessageReceivePathQuery', {}],
])('a push to %s?%s switches at once and hands over its query later', (path, query, event, record) => {
  handleNotification({ path: `${path}?${query}` });
  jest.advanceTimersByTime(499);
  expect(moves()).toEqual([`switchTab ${path}`]);
  expect(heard).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(heard.mock.calls).toEqual([[event, record]]);
});

test.each([
  [`from=card&path=${encodeURIComponent(POST)}`, [`open ${POST}`]],
  ['from=card', []],
  ['path=', []],
  ['path=%2Fpages%E0%A4%A', []],
])('WeChat opens the app with %p', (query, expected) => {
  handleWechatOpen(query);
  jest.advanceTimersByTime(499);
  expect(moves()).toEqual([]);
  jest.advanceTimersByTime(1);
  expect(moves()).toEqual(expected);
});
