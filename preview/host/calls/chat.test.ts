/*
 * Tests the played chat service through the same `host` calls and events that the app uses. The
 * members take turns on one phone: signing in as another shows the other side of the stored
 * messages. Fake timers let the delays of delivery pass at once.
 */
import { host, hostEvents, onceHostEvent } from '@/platform/host';

import { installHostStandIn } from '../standIn';

const logInAs = (id: string) => host.loginIM({ id, avatarUrl: '', nickName: id, sig: 'sig' });

const send = (to: string, content: string, msgType: 'text' | 'image' = 'text') =>
  host.sendC2CMessage({ userId: to, receiverId: to, msgType, content, showName: '甲', data: { msgType } });

const history = async (more: boolean) =>
  (await host.getC2CHistoryMessageList({ receiverId: '12', userId: '12', more, count: 2 })).data;

const texts = (...all: string[]) => all.map((text) => ({ textElem: { text } }));

beforeEach(async () => {
  jest.useFakeTimers();
  // An automatic answer would add messages that the tests do not expect.
  installHostStandIn().set({ peerAnswers: false });
  await logInAs('11');
});

afterEach(() => jest.useRealTimers());

test('the history comes newest first, page by page, and begins anew when asked to', async () => {
  for (const text of ['一', '二', '三']) await send('12', text);
  expect(await history(false)).toMatchObject(texts('三', '二'));
  expect(await history(true)).toMatchObject(texts('一'));
  // An empty page leaves the position where it was, so asking on does not start over.
  expect(await history(true)).toEqual([]);
  expect(await history(false)).toMatchObject(texts('三', '二'));
});

test('a message is unread for its receiver until it is marked, and unknown to others', async () => {
  await send('12', '你好');
  await logInAs('13');
  expect((await host.getConversationList({ page: 0, count: 20 })).data).toEqual([]);

  await logInAs('12');
  expect(await host.getConversationList({ page: 0, count: 20 })).toMatchObject({
    data: [{ userID: '11', showName: '甲', unreadCount: 1 }],
    isFinishi: true,
  });
  // Needs no await: the mark is stored before the call first pauses, and only the events come
  // later.
  host.markC2CMessageAsRead({ receiverId: '11' });
  expect((await host.getIMUnreadMessageCount()).data).toBe(0);
});

test.each([
  [false, 2],
  [true, 3],
])('a picture (failing: %s) goes from status 1 to %i', async (chatImageFails, status) => {
  hostStandIn.set({ chatImageFails });
  // Listens before sending, so that the event cannot be missed.
  const changed = onceHostEvent(hostEvents.EventIMSendNewMessageStatus);
  expect((await send('12', '/a.png', 'image')).data).toMatchObject({ status: 1 });
  // As long as the service takes over a picture.
  await jest.advanceTimersByTimeAsync(1000);
  expect(await changed).toMatchObject({ status, imageElem: { path: '/a.png' } });
});
