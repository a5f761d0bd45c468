import { asList, asNumber } from '@/base/fields';
import { User } from '@/models/User';
import { defineEvent, type Heard } from '@/platform/events';
import { type ChatReply, host, hostEvents } from '@/platform/host';
import { Api } from '@/services/api';
import { fieldsOf, succeeded } from '@/services/response';

import { ImConversation } from './ImConversation';
import { ImMessage } from './ImMessage';

const OK = 200;
const PAGE_SIZE = 20;

/** The chat service's code for a user whom it does not know. */
export const NOT_REGISTERED = 70107;

/** `data` is there only when `code` is 200. */
type Reply<T> = Omit<ChatReply, 'data'> & { data?: T };

const readReply = <T>(reply: ChatReply, read: (data: unknown) => T): Reply<T> => ({
  ...reply,
  data: reply.code === OK ? read(reply.data) : undefined,
});

interface ChatUser {
  id: string;
  avatarUrl: string;
  nickName: string;
}

interface Draft {
  receiverId: string;
  msgType: 'text' | 'image';
  content?: string;
  imagePath?: string;
  /** The sender's nickname. */
  showName?: string;
  /** The sender's id. */
  extId?: string;
}

const messagesOf = (event: Heard<unknown>): Heard<ImMessage> => ({
  hear: (listener) => event.hear((json) => listener(ImMessage.parseJson(json))),
});

/** The bridge to the host's one-to-one chat. The host keeps the connection and the messages. */
export class IMService {
  static readonly eventName = {
    newMessage: defineEvent<ImMessage>('EventIMRecvMsg'),
    newConversation: defineEvent<unknown>('EventIMConversationChanged'),
    unreadCountChanged: defineEvent<number>('EventImUnreadMessageCountChanged'),
    sendMessageStatus: messagesOf(hostEvents.EventIMSendNewMessageStatus),
  };

  static readonly shared = new IMService();

  /** What to show for a peer whose conversation carries no face, by user id. */
  readonly userInfoList: Record<string, { showName: string; faceUrl: string }> = {};

  private loggedInId: string | undefined;

  private constructor() {
    const { newMessage, newConversation, unreadCountChanged } = IMService.eventName;
    messagesOf(hostEvents.EventIMRecvMsg).hear(newMessage.tell);
    hostEvents.EventIMConversationChanged.hear(newConversation.tell);
    hostEvents.EventImUnreadMessageCountChanged.hear(unreadCountChanged.tell);
  }

  /** On Android the host's chat login outlives a logout, so it counts only while it is the signed-in member's. */
  get isLogin() {
    return this.loggedInId !== undefined && this.loggedInId === User.currentUser?.id;
  }

  /** The host still chats in the name of a member who is no longer signed in. */
  get hasFormerMember() {
    return this.loggedInId !== undefined && !this.isLogin;
  }

  /** Nothing when the backend gives no signature. */
  async loginIm({ id, avatarUrl, nickName }: ChatUser): Promise<ChatReply | undefined> {
    const response = await Api.initIM();
    if (!succeeded(response)) return undefined;
    const reply = await host.loginIM({ id, avatarUrl, nickName, sig: fieldsOf(response).text('sig') });
    if (reply.code === OK) this.loggedInId = id;
    return reply;
  }

  async sendC2CMessage({ receiverId, msgType, content, imagePath, showName, extId }: Draft) {
    const reply = await host.sendC2CMessage({
      userId: receiverId,
      receiverId,
      msgType,
      content: (msgType === 'text' ? content : imagePath) ?? '',
      showName,
      extId,
      data: { msgType, content, showName },
    });
    return readReply(reply, (sent) => ImMessage.parseJson(Array.isArray(sent) ? sent[0] : sent));
  }

  async getC2CHistory({ receiverId, more, count }: { receiverId: string; more?: boolean; count?: number }) {
    const reply = await host.getC2CHistoryMessageList({
      receiverId,
      userId: receiverId,
      more: more ?? false,
      count: count || PAGE_SIZE,
    });
    return readReply(reply, (list) => asList(list, ImMessage.parseJson));
  }

  markC2CMessageAsRead(receiverId: string) {
    host.markC2CMessageAsRead({ receiverId });
  }

  /** `page` is the `nextSeq` of the reply before. */
  async getConversation({ page, count }: { page?: number | string; count?: number } = {}) {
    const reply = await host.getConversationList({ page: page || 0, count: count || PAGE_SIZE });
    return readReply(reply, (list) => asList(list, ImConversation.parseJson));
  }

  async getUnreadCount() {
    return asNumber((await host.getIMUnreadMessageCount()).data);
  }

  /** Its `code` may be `NOT_REGISTERED`. */
  getUserInfo(userId: string) {
    return host.getIMUserInfo(userId);
  }

  /** Hears how the sending of each message ends, until the undo is called. */
  createSendMessageStatasSubscribe(listener: (message: ImMessage) => void) {
    return IMService.eventName.sendMessageStatus.hear(listener);
  }
}

/** The host's reply; nothing when nobody is signed in or the login did not get that far. Shows no failure. */
export async function loginCurrentUserToChat() {
  const user = User.currentUser;
  if (!user) return undefined;
  return IMService.shared
    .loginIm({ id: user.id, avatarUrl: user.avatarUrl, nickName: user.nickName })
    .catch(() => undefined);
}
