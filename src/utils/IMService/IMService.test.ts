import { User } from '@/models/User';
import { host } from '@/platform/host';
import { backend, settle, signIn } from '@testing/app';

import { IMService, isOk, loginCurrentUserToChat } from '.';
import { ImImageElem, ImMessage } from './ImMessage';

const chat = IMService.shared;

describe('the bridge', () => {
  beforeEach(async () => {
    hostStandIn.set({ peerAnswers: false });
    await signIn();
  });

  // The first of this file: the bridge has logged nobody in yet, as after a relaunch.
  test('a login that the host kept from before a relaunch is neither counted nor heard', async () => {
    // This goes straight to the host and past the bridge, so the host has a login while
    // `loggedInId` is still undefined.
    await host.loginIM({ id: '106', avatarUrl: '', nickName: '', sig: 'kept' });
    const heard = jest.fn();
    const stop = IMService.eventName.unreadCountChanged.hear(heard);
    // True means that the host did deliver the message; without this check, a silent listener
    // would prove nothing.
    expect(hostStandIn.receiveMessage({ from: '1', fromName: '周', text: '在吗' })).toBe(true);
    stop();
    expect(heard).not.toHaveBeenCalled();
    expect(await chat.getUnreadCount()).toBe(0);

    // With no signature the login stops before `loggedInId` is set, so the count stays 0.
    backend().troubles.set('refused');
    await loginCurrentUserToChat();
    expect(await chat.getUnreadCount()).toBe(0);
  });

  test('a chat login counts only for the member who made it', async () => {
    await loginCurrentUserToChat();
    const { id, avatarUrl, nickName } = User.currentUser ?? new User();
    expect(hostStandIn.callsOf('loginIM')).toEqual([
      [{ id, avatarUrl, nickName, sig: 'chat-signature-105' }],
    ]);
    expect(chat.isLogin).toBe(true);
    // Nothing tells the bridge of the change: `isLogin` compares its stored id with the current
    // user's at each reading.
    await signIn('admin');
    expect(chat.isLogin).toBe(false);
  });

  test.each(['refused', 'html'] as const)(
    'without a signature (%s) the host is not asked',
    async (trouble) => {
      backend().troubles.set(trouble);
      expect(await loginCurrentUserToChat()).toBeUndefined();
      expect(hostStandIn.callsOf('loginIM')).toEqual([]);
    },
  );

  test.each(['android', 'ios'] as const)(
    'on %s messages go both ways and come back as records',
    async (system) => {
      hostStandIn.set({ system });
      await loginCurrentUserToChat();
      // Listening starts after the login, and the undo functions are kept because the events are
      // shared by all tests.
      const [received, unread] = [jest.fn(), jest.fn()];
      const stops = [
        IMService.eventName.newMessage.hear(received),
        IMService.eventName.unreadCountChanged.hear(unread),
      ];

      const sent = await chat.sendC2CMessage({
        receiverId: '106',
        msgType: 'text',
        content: '在吗',
        showName: '周',
      });
      await settle();
      hostStandIn.receiveMessage({ from: '106', fromName: '林', text: '在' });
      stops.forEach((stop) => stop());

      expect(sent.data).toMatchObject({ isSelf: true, textElem: { text: '在吗' } });
      // Exactly one call: the message sent by the member does not come back as a new one.
      expect(received.mock.calls).toEqual([[expect.any(ImMessage)]]);
      expect(unread).toHaveBeenLastCalledWith(1);
      expect(await chat.getUnreadCount()).toBe(1);
      const history = await chat.getC2CHistory({ receiverId: '106', count: 0 });
      // `isOk` narrows the type; a refusal would give `false` here and fail the comparison. The
      // newest message comes first.
      expect(isOk(history) && history.data.map(({ textElem }) => textElem.text)).toEqual(['在', '在吗']);
      const conversations = await chat.getConversation();
      expect(conversations.isFinishi).toBe(true);
      expect(isOk(conversations) && conversations.data[0]).toMatchObject({
        userID: '106',
        unreadCount: 1,
        lastMessage: { textElem: { text: '在' } },
      });
      // The count of 0 asked for above falls back to the page size of 20, as a missing one does.
      expect(hostStandIn.callsOf('getC2CHistoryMessageList')).toEqual([
        [{ receiverId: '106', userId: '106', more: false, count: 20 }],
      ]);
      expect(hostStandIn.callsOf('getConversationList')).toEqual([[{ page: 0, count: 20 }]]);
    },
  );

  test('a picture is sent by its path, and its outcome reaches whoever subscribed', async () => {
    await loginCurrentUserToChat();
    // Subscribed before sending, so that the outcome cannot come too early to be heard.
    const outcome = new Promise<ImMessage>((resolve) => chat.createSendMessageStatasSubscribe(resolve));
    const sent = await chat.sendC2CMessage({
      receiverId: '106',
      msgType: 'image',
      imagePath: '/cache/a.jpg',
    });
    // Status 1 is "sending": the reply comes before the outcome, which brings status 2 for the
    // same `msgID`.
    expect(sent.data).toMatchObject({ status: 1, imageElem: { path: '/cache/a.jpg' } });
    expect(hostStandIn.callsOf('sendC2CMessage')).toMatchObject([
      [{ content: '/cache/a.jpg', data: { content: '/cache/a.jpg' } }],
    ]);
    expect(await outcome).toMatchObject({ msgID: isOk(sent) && sent.data.msgID, status: 2 });
  });

  test("the former member's chat is neither read, written, counted nor heard", async () => {
    await loginCurrentUserToChat();
    await signIn('admin');
    const heard = jest.fn();
    const { newMessage, newConversation, unreadCountChanged } = IMService.eventName;
    const stops = [newMessage.hear(heard), newConversation.hear(heard), unreadCountChanged.hear(heard)];
    // The host still has the former member's login and delivers the message; it is the bridge that
    // drops it.
    expect(hostStandIn.receiveMessage({ from: '1', fromName: '周', text: '在吗' })).toBe(true);
    stops.forEach((stop) => stop());

    chat.markC2CMessageAsRead('1');
    await chat.getConversation();
    await chat.getC2CHistory({ receiverId: '1' });
    await chat.sendC2CMessage({ receiverId: '1', msgType: 'text', content: '你好' });
    // `whileLoggedIn` answers with its own refusal before calling the host. Reading the unread
    // count does ask the host, but gives 0 whatever it says.
    expect(hostStandIn.calls.filter(({ name }) => /C2C|Conversation/.test(name))).toEqual([]);
    expect(await chat.getUnreadCount()).toBe(0);
    expect(heard).not.toHaveBeenCalled();
  });

  test('a signature that comes after its member has left logs nobody in', async () => {
    // Holds back the signature until `release`, so that the member can change while the login
    // waits for it.
    const release = backend().troubles.set('silent', { path: '/im/sig' });
    const login = loginCurrentUserToChat();
    await settle();
    await signIn('admin');
    release();
    await login;
    expect(hostStandIn.callsOf('loginIM')).toEqual([]);
  });

  test('a refusal is handed on unchanged', async () => {
    await loginCurrentUserToChat();
    const refusal = { code: 20007, message: '已被对方拉黑', data: { msgID: 'm1' } };
    // Only the next send is refused. Its `data` must stay the raw object, as `whileLoggedIn`
    // parses data only under code 200.
    jest.spyOn(host, 'sendC2CMessage').mockResolvedValueOnce(refusal);
    expect(await chat.sendC2CMessage({ receiverId: '1', msgType: 'text', content: '你好' })).toEqual(refusal);
    expect(await chat.getC2CHistory({ receiverId: '102' })).toEqual({
      code: 70107,
      message: expect.any(String),
    });
  });
});

describe('a message', () => {
  // A Wednesday, so that 9 June is a Sunday three days back, still within the week.
  beforeEach(() => jest.useFakeTimers({ now: new Date('2024-06-12T15:00') }));
  afterEach(() => jest.useRealTimers());

  const at = (timestamp: string) => ImMessage.parseJson({ timestamp });

  // Only a weekday differs between the two places: the chat adds the time of day. A date of the
  // current year loses its year, while 2023 keeps it.
  test.each([
    ['2024/06/12 09:05', '09:05', '09:05'],
    ['2024/06/11 23:59', '昨天23:59', '昨天23:59'],
    ['2024/06/10 08:00', '前天08:00', '前天08:00'],
    ['2024/06/09 08:00', '周日08:00', '周日'],
    ['2024/03/04 08:00', '03-04', '03-04'],
    ['2023/12/31 08:00', '2023-12-31', '2023-12-31'],
    ['', '', ''],
  ])('of %p reads %p in the chat and %p in the list', (timestamp, inChat, inList) => {
    expect([at(timestamp).renderTime(true), at(timestamp).renderTime(false)]).toEqual([inChat, inList]);
  });

  // From 09:05 to 09:10 is exactly 300,000 ms, which is not more than the pause. Six minutes are,
  // whichever message is the earlier.
  test.each([
    [undefined, true],
    ['2024/06/12 09:05', false],
    ['2024/06/12 09:04', true],
    ['2024/06/12 09:16', true],
  ])('of 09:10 beside one of %p has a time line: %p', (previous, hasLine) => {
    expect(at('2024/06/12 09:10').isRenderTime(previous ? at(previous) : undefined)).toBe(hasLine);
  });

  test('has only the sizes of a picture that the host lists', () => {
    // The `null` must be dropped: read as a picture, it would lack a type, count as the original
    // and be found before "whole".
    const picture = ImImageElem.parseJson({
      imageList: [null, { type: 2, url: 'small' }, { type: 1, url: 'whole' }],
    });
    expect([picture.originImage?.url, picture.thumbImage?.url, picture.largeImage]).toEqual([
      'whole',
      'small',
      undefined,
    ]);
  });
});
