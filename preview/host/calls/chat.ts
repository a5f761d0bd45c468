/*
 * Plays a chat service on one list of messages in the phone's memory, from which conversations,
 * history and unread counts are worked out anew for whoever is signed in. A call answers at once
 * with a code and data, while delivery goes on in the background and reports through events.
 * `loginIM` has to come first, since the other calls that return a reply refuse without a member.
 * Changes are written to memory before they are announced, so a listener that asks back finds the
 * new state.
 */
import type { HostEventName, OutgoingMessage } from '@/platform/host';

import type { KeptMessage } from '../memory';
import type { PlayedPhone } from '../types';
import { conversationRecords, isUnread, messageRecord, peerOf } from './chatRecords';
import { chatUser, crowdWritingTo, seedMessages } from './chatSeed';

const IMAGE_TAKES = 1000;
const PEER_TAKES = 2000;

const notLoggedIn = { code: 6014, message: '尚未登录聊天服务' };
const notRegistered = { code: 70107, message: '请求的用户账号不存在' };
const textRefused = { code: 80001, message: '消息含有不允许发送的内容' };
const success = (data?: unknown) => ({ code: 200, data, message: '' });

/** The chat service. What one member sends, another finds after signing in on the same phone. */
export function playChat(phone: PlayedPhone) {
  const { memory } = phone;
  let me = '';
  let myFace = '';
  const seeded = seedMessages(phone.origin);
  /** By peer, the id of the oldest message that the app has been given. */
  const historyReached = new Map<string, number>();

  // The seeds stand in until the first write, which stores them along with the change.
  const kept = () => memory.read().messages ?? seeded;
  // Relies on the list being kept oldest first. A picture that is still on its way (1) or has
  // failed (3) shows for its sender alone.
  const mineNewestFirst = () =>
    kept()
      .filter(({ from, to, status }) => from === me || (to === me && status === 2))
      .toReversed();
  const unreadCount = () => mineNewestFirst().filter((message) => isUnread(message, me)).length;
  const isRegistered = (userId: string) => userId !== memory.settings().unregisteredChatUser;

  /** Android's chat hands everything over as JSON text, that of iOS as records. */
  const handedOver = (value: unknown) => (memory.settings().system === 'ios' ? value : JSON.stringify(value));
  const announce = (name: HostEventName, payload: unknown) => phone.emit(name, handedOver(payload));
  // Who is signed in is checked when the call comes; without a member `answer` does not run.
  const reply = (answer: () => object) => handedOver(me ? answer() : notLoggedIn);

  function announceChanges() {
    announce('EventIMConversationChanged', conversationRecords(mineNewestFirst(), me));
    announce('EventImUnreadMessageCountChanged', unreadCount());
  }

  // Ids follow the length of the list, which works as long as messages are only added. History
  // pages by them, so they must rise with age.
  function keep(message: Omit<KeptMessage, 'id' | 'sentAt' | 'read'>) {
    const added = { ...message, id: kept().length + 1, sentAt: Date.now(), read: false };
    memory.write({ messages: [...kept(), added] });
    return added;
  }

  function change(concerns: (message: KeptMessage) => boolean, changes: Partial<KeptMessage>) {
    memory.write({
      messages: kept().map((message) => (concerns(message) ? { ...message, ...changes } : message)),
    });
  }

  // Stores a message to the signed-in member, or returns false when there is none.
  function receive({ from, fromName, text }: { from: string; fromName: string; text: string }) {
    if (!me) return false;
    const { fromFace } = chatUser(phone.origin, from);
    const message = keep({ from, fromName, fromFace, to: me, kind: 'text', content: text, status: 2 });
    announce('EventIMRecvMsg', messageRecord(message, me));
    announceChanges();
    return true;
  }

  function addConversations(count: number) {
    if (!me) return false;
    memory.write({ messages: [...kept(), ...crowdWritingTo(me, count, kept().length + 1, phone.origin)] });
    announceChanges();
    return true;
  }

  // Runs on after `send` has answered, so a picture is first seen with status 1 and changes to 2
  // or 3 later. Text is stored with 2 from the start and only needs the announcement.
  async function deliver(sent: KeptMessage) {
    await phone.pause(sent.kind === 'image' ? IMAGE_TAKES : 0);
    const fails = sent.kind === 'image' && memory.settings().chatImageFails;
    if (sent.kind === 'image') {
      const status = fails ? 3 : 2;
      change(({ id }) => id === sent.id, { status });
      // Recorded from the sender's view, as another member may have signed in during the pause.
      announce('EventIMSendNewMessageStatus', messageRecord({ ...sent, status }, sent.from));
    }
    announceChanges();
    if (fails || !memory.settings().peerAnswers) return;

    await phone.pause(PEER_TAKES);
    const { fromName } = chatUser(phone.origin, sent.to);
    // `receive` writes to whoever is signed in now. After a change of member the answer would
    // reach the wrong one, so it is dropped.
    if (me === sent.from) receive({ from: sent.to, fromName, text: '收到，我查完房再细看。' });
  }

  // A refused message returns before `keep`, and leaves no trace in the history.
  function send({ receiverId: to, msgType: kind, content, showName = '' }: OutgoingMessage) {
    if (!isRegistered(to)) return notRegistered;
    if (kind === 'text' && memory.settings().chatTextRefused) return textRefused;
    const sent = keep({
      from: me,
      fromName: showName,
      fromFace: myFace,
      to,
      kind,
      content,
      status: kind === 'image' ? 1 : 2,
    });
    void deliver(sent);
    return success(messageRecord(sent, me));
  }

  function history({ receiverId, more, count }: { receiverId: string; more: boolean; count: number }) {
    if (!isRegistered(receiverId)) return notRegistered;
    // With ids 1 to 3 and a count of 2, the first page holds 3 and 2 and notes 2; asking for more
    // then gives 1. Without `more`, or with nothing noted, it starts from the newest.
    const before = (more && historyReached.get(receiverId)) || Infinity;
    const page = mineNewestFirst()
      .filter((message) => peerOf(message, me) === receiverId && message.id < before)
      .slice(0, count);
    // An empty page keeps the old limit; otherwise the next request would begin at the newest
    // again.
    historyReached.set(receiverId, page.at(-1)?.id ?? before);
    return success(page.map((message) => messageRecord(message, me)));
  }

  function conversations({ page, count }: { page: number | string; count: number }) {
    const all = conversationRecords(mineNewestFirst(), me);
    // `page` is a position in the list, not a page number: of 45 conversations by 20, the requests
    // are 0, 20 and 40, and the last is finished as 60 passes 45. It may come as text, where a
    // bare plus would join the digits.
    const nextSeq = Number(page) + count;
    return { ...success(all.slice(Number(page), nextSeq)), nextSeq, isFinishi: nextSeq >= all.length };
  }

  return {
    receive,
    addConversations,
    calls: {
      loginIM({ id, sig, avatarUrl }: { id: string; sig: string; avatarUrl: string }) {
        myFace = avatarUrl;
        // An empty `sig` leaves nobody signed in, and the login itself is then answered with
        // `notLoggedIn`.
        me = sig ? String(id) : '';
        // The positions belong to the previous member's conversations.
        historyReached.clear();
        return reply(success);
      },
      sendC2CMessage: (message: OutgoingMessage) => reply(() => send(message)),
      getC2CHistoryMessageList: (asked: Parameters<typeof history>[0]) => reply(() => history(asked)),
      getConversationList: (asked: Parameters<typeof conversations>[0]) => reply(() => conversations(asked)),
      getIMUnreadMessageCount: () => reply(() => success(unreadCount())),
      getIMUserInfo(asked: string | { userId: string }) {
        const userID = typeof asked === 'string' ? asked : asked.userId;
        return reply(() => (isRegistered(userID) ? success({ userID }) : notRegistered));
      },
      async markC2CMessageAsRead({ receiverId }: { receiverId: string }) {
        const concerns = (message: KeptMessage) => message.from === receiverId && isUnread(message, me);
        // Marking a conversation that is already read writes and announces nothing.
        if (!kept().some(concerns)) return;
        change(concerns, { read: true });
        await phone.pause(0);
        announceChanges();
      },
    },
  };
}
