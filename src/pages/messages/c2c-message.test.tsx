import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';

import { notice } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { InvertedList } from '@/platform/InvertedList';
import { back, currentPage, open, openUnstacked } from '@/platform/navigation';
import { IMService, loginCurrentUserToChat, PAGE_SIZE } from '@/utils/IMService';
import { sendStatus } from '@/utils/IMService/ImMessage';
import { chatPeers } from '@preview/host/calls/chatSeed';
import { backend, show, showPage, signIn } from '@testing/app';
import { dragIn, goBack, move, pass, sentTo, tap, tapAndWait, tapInTurn, type } from '@testing/steps';

import type { Bubble } from './chat/thread';

const CHAT = '/pages/messages/c2c-message';

beforeEach(async () => {
  jest.useFakeTimers();
  hostStandIn.set({ peerAnswers: false });
  await signIn();
  await loginCurrentUserToChat();
});

afterEach(() => jest.restoreAllMocks());

const openChat = (userId: string) => showPage(`${CHAT}?userId=${userId}`);
const list = () => screen.UNSAFE_getByType(InvertedList).props;
const bubbles = (): Bubble[] => list().data;
const texts = () => bubbles().map(({ message }) => message.textElem.text);

const unsent = () => screen.queryAllByText(/^发送(中|失败)$/).map(({ props }) => props.children);

async function send(text: string) {
  await type('消息', text);
  fireEvent(screen.getByLabelText('消息'), 'submitEditing');
  await pass();
}

async function reachTop() {
  act(() => void list().onEndReached());
  await pass();
}

/** The host does the next such call at once, but its reply waits for the function returned, and may get another code. */
function holdReply(call: 'getC2CHistoryMessageList' | 'sendC2CMessage', changes?: { code: number }) {
  const real = host[call];
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  jest.spyOn(host, call).mockImplementationOnce(async (asked: unknown) => {
    const reply = await real(asked as never);
    await released;
    return { ...reply, ...changes };
  });
  return () => {
    release();
    return pass();
  };
}

async function receive(text: string, from: string = chatPeers.short) {
  act(() => void hostStandIn.receiveMessage({ from, fromName: '林晓棠', text }));
  await pass();
}

test('a chat that a push opens says with whom it is', async () => {
  await openChat(chatPeers.short);
  expect(screen.getByText('林晓棠')).toBeVisible();
});

test('older pages come until a short one, and leave the time labels as they were', async () => {
  await openChat(chatPeers.long);
  const first = bubbles();
  expect(first.at(-1)?.showsTime).toBe(true);
  for (let reached = 0; reached < 3; reached++) await reachTop();
  expect(bubbles()).toHaveLength(45);
  expect(bubbles().slice(0, 20)).toEqual(first);
  expect(hostStandIn.callsOf('getC2CHistoryMessageList')).toHaveLength(3);
});

test('an older message that is being read stays when somebody else writes', async () => {
  await openChat(chatPeers.long);
  await reachTop();
  await receive('别的会话');
  expect(bubbles()).toHaveLength(40);
  await receive('这个会话', chatPeers.long);
  expect(texts()[0]).toBe('这个会话');
  expect(bubbles()).toHaveLength(20);
});

test('a new message comes into view once, and not again with the second reload', async () => {
  await openChat(chatPeers.short);
  const scrolled = jest.spyOn(FlatList.prototype, 'scrollToOffset');
  await receive('在吗');
  expect(scrolled).toHaveBeenCalledTimes(1);
  await pass(1000);
  expect(scrolled).toHaveBeenCalledTimes(1);
});

test('a message sent during a reload stays', async () => {
  await openChat(chatPeers.short);
  const release = holdReply('getC2CHistoryMessageList');
  await receive('在吗');
  await send('在');
  await release();
  expect(texts().slice(0, 3)).toEqual(['在', '在吗', '谢谢！']);
});

test('a message that a reload brings before its own reply shows once', async () => {
  await openChat(chatPeers.short);
  const release = holdReply('sendC2CMessage');
  await send('50% & #1 😀');
  await receive('收到');
  await release();
  expect(texts().slice(0, 3)).toEqual(['收到', '50% & #1 😀', '谢谢！']);
});

test.each([
  [false, []],
  [true, ['发送失败']],
])(
  "a picture's status counts though it comes before the bubble (failing: %s)",
  async (chatImageFails, words) => {
    hostStandIn.set({ chatImageFails });
    await openChat(chatPeers.short);
    const release = holdReply('sendC2CMessage');
    await tap('发送图片');
    await tap('照片');
    await pass(1000);
    await release();
    expect(screen.getByLabelText('图片')).toBeOnTheScreen();
    expect(unsent()).toEqual(words);
  },
);

test('a text shows at once as on its way, and is not sent twice', async () => {
  await openChat(chatPeers.short);
  await send('');
  const release = holdReply('sendC2CMessage');
  await send('在吗');
  expect([texts()[0], unsent()]).toEqual(['在吗', ['发送中']]);
  expect(screen.getByLabelText('消息')).toHaveDisplayValue('');
  await release();
  expect([texts().slice(0, 2), unsent()]).toEqual([['在吗', '谢谢！'], []]);
  expect(hostStandIn.callsOf('sendC2CMessage')).toHaveLength(1);
});

test('a refused text stays as failed where it was written, until it is edited again', async () => {
  hostStandIn.set({ chatTextRefused: true });
  await openChat(chatPeers.short);
  await send('第一句');
  expect(notice.get()?.text).toBe('消息发送失败80001消息含有不允许发送的内容');
  hostStandIn.set({ chatTextRefused: false });
  await send('第二句');
  await receive('收到');
  await pass(1000);
  expect([texts().slice(0, 4), unsent()]).toEqual([['收到', '第二句', '第一句', '谢谢！'], ['发送失败']]);

  await type('消息', '第三句');
  await tap('重新编辑');
  expect(screen.getByLabelText('消息')).toHaveDisplayValue('第一句第三句');
  expect([texts().slice(0, 3), unsent()]).toEqual([['收到', '第二句', '谢谢！'], []]);
});

test('a refused text stays in the chat, also while the message before it is not loaded', async () => {
  hostStandIn.set({ chatTextRefused: true });
  await openChat(chatPeers.short);
  await send('在吗');
  for (let count = 0; count < PAGE_SIZE; count++) await receive('收到');
  expect(texts()).toContain('在吗');
  await reachTop();
  expect(texts().slice(PAGE_SIZE - 1, PAGE_SIZE + 2)).toEqual(['收到', '在吗', '谢谢！']);
});

test('a text to which the host never replies counts as failed after a minute, unless a reply comes after all', async () => {
  await openChat(chatPeers.short);
  const release = holdReply('sendC2CMessage');
  await send('在吗');
  await pass(59_000);
  expect(unsent()).toEqual(['发送中']);
  await pass(1000);
  expect([notice.get()?.text, unsent()]).toEqual(['消息发送失败', ['发送失败']]);
  await release();
  expect([texts().slice(0, 2), unsent()]).toEqual([['在吗', '谢谢！'], []]);
});

describe('while the history still has a text as on its way', () => {
  beforeEach(async () => {
    const real = host.getC2CHistoryMessageList;
    jest
      .spyOn(host, 'getC2CHistoryMessageList')
      .mockImplementation(async (asked) =>
        JSON.parse(JSON.stringify(await real(asked)), (_, value) =>
          value?.textElem?.text === '在吗' ? { ...value, status: sendStatus.sending } : value,
        ),
      );
    await openChat(chatPeers.short);
  });

  test.each([
    ['taken', 200, 0, []],
    ['refused', 80001, 0, ['发送失败']],
    ['refused, though late,', 80001, 60_000, ['发送失败']],
  ])('what the host has %s shows as that', async (_, code, after, words) => {
    const release = holdReply('sendC2CMessage', { code });
    await send('在吗');
    await receive('收到');
    await pass(after);
    expect(unsent()).toEqual(['发送中']);
    await release();
    expect([texts().slice(0, 3), unsent()]).toEqual([['收到', '在吗', '谢谢！'], words]);
  });

  test('a refusal is not taken for that of the same words which arrive', async () => {
    const release = holdReply('sendC2CMessage');
    await send('在吗');
    hostStandIn.set({ chatTextRefused: true });
    await send('在吗');
    await receive('收到');
    await release();
    expect([texts().filter((text) => text === '在吗').length, unsent()]).toEqual([2, ['发送失败']]);
  });

  test('of two refused texts with the same words, one can be taken back', async () => {
    const release = holdReply('sendC2CMessage', { code: 80001 });
    await send('在吗');
    hostStandIn.set({ chatTextRefused: true });
    await send('在吗');
    await receive('收到');
    await release();
    expect([texts().slice(0, 4), unsent()]).toEqual([
      ['收到', '在吗', '在吗', '谢谢！'],
      ['发送失败', '发送失败'],
    ]);
    await tap(screen.getAllByText('重新编辑')[0] ?? '');
    expect([texts().slice(0, 3), unsent()]).toEqual([['收到', '在吗', '谢谢！'], ['发送失败']]);
  });

  test('a refused text that was taken back stays away, however many follow', async () => {
    const release = holdReply('sendC2CMessage', { code: 80001 });
    await send('在吗');
    await receive('收到');
    await release();
    await tap('重新编辑');
    for (let count = 0; count < PAGE_SIZE; count++) await receive('收到');
    expect(texts()).not.toContain('在吗');
  });
});

test('a text on its way has not failed because the app was away for longer than that', async () => {
  await openChat(chatPeers.short);
  await pass(2000);
  const release = holdReply('sendC2CMessage');
  await send('在吗');
  // The timers stand still meanwhile, and those that are overdue come before the host's reply.
  await act(() => jest.runOnlyPendingTimersAsync());
  expect(unsent()).toEqual(['发送中']);
  await release();
  expect(unsent()).toEqual([]);
});

test('a failed text stays when the same words are written again and arrive', async () => {
  hostStandIn.set({ chatTextRefused: true });
  await openChat(chatPeers.short);
  await send('在吗');
  hostStandIn.set({ chatTextRefused: false });
  await send('在吗');
  await receive('在');
  await pass(1000);
  expect([texts().slice(0, 4), unsent()]).toEqual([['在', '在吗', '在吗', '谢谢！'], ['发送失败']]);
});

test.each([
  ['refused', () => jest.spyOn(host, 'sendC2CMessage').mockResolvedValueOnce({ code: 6017 })],
  ['lost on its way', () => hostStandIn.set({ chatImageFails: true })],
])('a picture that was %s can be sent again or removed', async (_, fail) => {
  const count = () => screen.queryAllByLabelText('图片').length;
  await openChat(chatPeers.short);
  fail();
  await tapInTurn('发送图片', '照片');
  await pass(1000);
  expect([count(), unsent()]).toEqual([1, ['发送失败']]);

  hostStandIn.set({ chatImageFails: false });
  await tap('重新发送');
  await pass(1000);
  await receive('收到');
  expect([count(), unsent()]).toEqual([1, []]);

  fail();
  await tapInTurn('发送图片', '照片');
  await pass(1000);
  await tap('删除');
  await tapAndWait('确定');
  await receive('还有吗');
  await pass(1000);
  expect([count(), unsent()]).toEqual([1, []]);

  await signIn('admin');
  await signIn();
  await loginCurrentUserToChat();
  await openChat(chatPeers.short);
  expect([count(), unsent()]).toEqual([1, []]);
});

test('a text that waits for the chat does not go out in the name of the next member', async () => {
  await signIn('admin');
  const release = backend().troubles.set('silent', { path: '/im/sig' });
  await openChat(chatPeers.short);
  await send('只有管理员能说');
  await signIn();
  release();
  await pass(1000);
  expect(hostStandIn.callsOf('sendC2CMessage')).toEqual([]);
});

test('two texts stay in the order in which they were written, whichever the host takes first', async () => {
  await openChat(chatPeers.short);
  const release = holdReply('sendC2CMessage');
  await send('第一句');
  await send('第二句');
  await release();
  expect(texts().slice(0, 3)).toEqual(['第二句', '第一句', '谢谢！']);
});

test.each([
  [false, []],
  [true, ['发送失败']],
])(
  'a chat that is left and reopened shows once what is on its way (refused: %s)',
  async (chatTextRefused, words) => {
    hostStandIn.set({ chatTextRefused });
    await showPage('/pages/official/index');
    const openChatWith = (userId: string) => move(() => openUnstacked(CHAT, { userId }));
    await openChatWith(chatPeers.short);
    const release = holdReply('sendC2CMessage');
    await send('第一句');
    expect(unsent()).toEqual(['发送中']);
    await type('消息', '写了一半');
    await openChatWith(chatPeers.long);
    expect(screen.getByLabelText('消息')).toHaveDisplayValue('');
    await openChatWith(chatPeers.short);
    expect(texts().slice(0, 2)).toEqual(['第一句', '谢谢！']);
    await release();
    expect([texts().slice(0, 2), unsent()]).toEqual([['第一句', '谢谢！'], words]);
    expect(screen.getByLabelText('消息')).toHaveDisplayValue('写了一半');
  },
);

test.each([
  ['another page covers the chat', () => open('/pages/official/index'), back],
  ['the app is in the background', hostStandIn.leaveApp, hostStandIn.returnToApp],
])('while %s, a new message stays unread', async (_, leave, comeBack) => {
  await openChat(chatPeers.short);
  await move(leave);
  await receive('在吗');
  await pass(1000);
  expect(await IMService.shared.getUnreadCount()).toBe(1);
  await move(comeBack);
  expect(await IMService.shared.getUnreadCount()).toBe(0);
});

test('messages that failed to load stay unread, and a drag asks for them again', async () => {
  await receive('在吗');
  jest.spyOn(host, 'getC2CHistoryMessageList').mockResolvedValueOnce({ code: 500 });
  await showPage('/pages/official/index');
  await move(() => open(CHAT, { userId: chatPeers.short }));
  await goBack();
  expect(await IMService.shared.getUnreadCount()).toBe(1);

  jest.spyOn(host, 'getC2CHistoryMessageList').mockResolvedValueOnce({ code: 500 });
  await move(() => open(CHAT, { userId: chatPeers.short }));
  expect(bubbles()).toEqual([]);
  dragIn(CHAT);
  await pass();
  expect(texts()[0]).toBe('在吗');
  expect(await IMService.shared.getUnreadCount()).toBe(0);
});

test('host calls that reject leave the page usable', async () => {
  await openChat(chatPeers.long);
  jest.spyOn(host, 'getC2CHistoryMessageList').mockRejectedValueOnce(new Error('gone'));
  jest.spyOn(host, 'sendC2CMessage').mockRejectedValueOnce(new Error('gone'));
  await reachTop();
  await send('你好');
  expect(notice.get()?.text).toBe('消息发送失败');
  await reachTop();
  expect(bubbles()).toHaveLength(41);
});

test('a peer who cannot be registered sends the member back', async () => {
  backend().troubles.set('refused', { path: '/im/import' });
  await show(<></>);
  act(() => open(CHAT, { userId: 102 }));
  await pass();
  await pass();
  expect(notice.get()?.text).toBe('对方暂时无法接收消息');
  expect(currentPage().path).not.toBe(CHAT);
});

test('a colleague who has just been registered is not registered again at every drag', async () => {
  await openChat('102');
  dragIn(CHAT);
  await pass();
  expect(sentTo('/im/import')).toHaveLength(1);
});

test('a chat that another has covered misses no older message', async () => {
  await openChat(chatPeers.long);
  act(() => open(CHAT, { userId: chatPeers.long }));
  await pass(600);
  const above = screen.UNSAFE_getAllByType(InvertedList).at(-1);
  act(() => void above?.props.onEndReached());
  await pass();
  act(() => back());
  await pass(600);
  await reachTop();
  await reachTop();
  expect(bubbles()).toHaveLength(45);
});

test('two pushed chats leave one page, the later', async () => {
  await showPage('/pages/official/index');
  act(() => {
    openUnstacked(CHAT, { userId: chatPeers.long });
    openUnstacked(CHAT, { userId: chatPeers.short });
  });
  await pass(600);
  expect(currentPage().query).toEqual({ userId: chatPeers.short });
  act(() => back());
  expect(currentPage().path).toBe('/pages/official/index');
});

test('after a failed login, sending logs in and brings the history', async () => {
  await signIn('admin');
  await loginCurrentUserToChat();
  await signIn();
  backend().troubles.set('refused', { path: '/im/sig', once: true });
  await openChat(chatPeers.short);
  expect(bubbles()).toEqual([]);
  await send('在吗');
  expect(texts().slice(0, 2)).toEqual(['在吗', '谢谢！']);
});

test("another member's chat logs in first, and shows nothing of the former's", async () => {
  await signIn('admin');
  await openChat(chatPeers.long);
  expect(hostStandIn.callsOf('loginIM').at(-1)).toMatchObject([{ id: '106' }]);
  expect(bubbles()).toEqual([]);
});
