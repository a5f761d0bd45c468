import { asList, asNumber } from '@/base/fields';
import { User } from '@/models/User';
import { defineEvent, type Heard } from '@/platform/events';
import { type ChatReply, host, hostEvents } from '@/platform/host';
import { Api } from '@/services/api';
import { fieldsOf, succeeded } from '@/services/response';

import { ImConversation } from './ImConversation';
import { ImMessage } from './ImMessage';

const OK = 200;
export const PAGE_SIZE = 20;

/** The chat service's code for a user whom it does not know. */
export const NOT_REGISTERED = 70107;

/** The bridge's own reply while the host's chat is not the signed-in member's. */
const NOT_LOGGED_IN: ChatReply = { code: 6014, message: '尚未登录聊天服务' };

type Success<T> = ChatReply & { code: typeof OK; data: T };

/** A refusal is handed on unchanged; `isOk` tells the two apart. */
type Reply<T> = Success<T> | ChatReply;

export const isOk = <T>(reply: Reply<T> | undefined): reply is Success<T> => reply?.code === OK;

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

/** The host's chat has become the signed-in member's. Its events were dropped until now, so load anew. */
export const chatLoggedIn = defineEvent('chatLoggedIn');

/**
 * The bridge to the host's one-to-one chat. The host keeps the connection and the messages, and has no logout:
 * a former member's login outlives even a relaunch. So nothing is read, written, counted or heard unless `isLogin`.
 */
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
    messagesOf(hostEvents.EventIMRecvMsg).hear(this.heardWhileLoggedIn(newMessage.tell));
    hostEvents.EventIMConversationChanged.hear(this.heardWhileLoggedIn(newConversation.tell));
    hostEvents.EventImUnreadMessageCountChanged.hear(this.heardWhileLoggedIn(unreadCountChanged.tell));
  }

  private heardWhileLoggedIn<T>(listener: (payload: T) => void) {
    return (payload: T) => {
      if (this.isLogin) listener(payload);
    };
  }

  private async whileLoggedIn<T>(
    call: () => Promise<ChatReply>,
    read: (data: unknown) => T,
  ): Promise<Reply<T>> {
    if (!this.isLogin) return NOT_LOGGED_IN;
    const reply = await call();
    return reply.code === OK ? { ...reply, data: read(reply.data) } : reply;
  }

  /** The last chat login of this run was made for the member who is signed in. */
  get isLogin() {
    return this.loggedInId !== undefined && this.loggedInId === User.currentUser?.id;
  }

  /** The last chat login of this run was made for a member who is no longer signed in. */
  get hasFormerMember() {
    return this.loggedInId !== undefined && !this.isLogin;
  }

  /** `undefined` when the backend gives no signature, or gives it after this member has signed out. */
  async loginIm({ id, avatarUrl, nickName }: ChatUser): Promise<ChatReply | undefined> {
    const response = await Api.initIM();
    if (!succeeded(response) || id !== User.currentUser?.id) return undefined;
    const reply = await host.loginIM({ id, avatarUrl, nickName, sig: fieldsOf(response).text('sig') });
    if (reply.code !== OK) return reply;
    this.loggedInId = id;
    chatLoggedIn.tell();
    return reply;
  }

  sendC2CMessage({ receiverId, msgType, content: text, imagePath, showName, extId }: Draft) {
    const content = (msgType === 'text' ? text : imagePath) ?? '';
    const message = {
      userId: receiverId,
      receiverId,
      msgType,
      content,
      showName,
      extId,
      data: { msgType, content, showName },
    };
    return this.whileLoggedIn(
      () => host.sendC2CMessage(message),
      (sent) => ImMessage.parseJson(Array.isArray(sent) ? sent[0] : sent),
    );
  }

  getC2CHistory({ receiverId, more, count }: { receiverId: string; more?: boolean; count?: number }) {
    const asked = { receiverId, userId: receiverId, more: more ?? false, count: count || PAGE_SIZE };
    return this.whileLoggedIn(
      () => host.getC2CHistoryMessageList(asked),
      (list) => asList(list, ImMessage.parseJson),
    );
  }

  markC2CMessageAsRead(receiverId: string) {
    if (this.isLogin) host.markC2CMessageAsRead({ receiverId });
  }

  /** `page` is the `nextSeq` of the reply before. */
  getConversation({ page, count }: { page?: number | string; count?: number } = {}) {
    return this.whileLoggedIn(
      () => host.getConversationList({ page: page || 0, count: count || PAGE_SIZE }),
      (list) => asList(list, ImConversation.parseJson),
    );
  }

  async getUnreadCount() {
    const { data } = await host.getIMUnreadMessageCount();
    return this.isLogin ? asNumber(data) : 0;
  }

  /** Its `code` may be `NOT_REGISTERED`. */
  getUserInfo(userId: string) {
    return host.getIMUserInfo(userId);
  }

  /** Hears how the sending of each message ends, until the undo is called. */
  createSendMessageStatasSubscribe(listener: (message: ImMessage) => void) {
    return IMService.eventName.sendMessageStatus.hear(this.heardWhileLoggedIn(listener));
  }
}

/** The host's reply; `undefined` when nobody is signed in or the login did not get that far. Shows no failure. */
export async function loginCurrentUserToChat() {
  const user = User.currentUser;
  if (!user) return undefined;
  return IMService.shared
    .loginIm({ id: user.id, avatarUrl: user.avatarUrl, nickName: user.nickName })
    .catch(() => undefined);
}
