import { useEffect, useState } from 'react';

import { createTurns } from '@/base/turns';
import { User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { defineEvent, useEvent } from '@/platform/events';
import { back, type Page, useHide, useOpen, usePage, useShow } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';
import {
  chatLoggedIn,
  IMService,
  isOk,
  loginCurrentUserToChat,
  NOT_REGISTERED,
  PAGE_SIZE,
} from '@/utils/IMService';
import type { ImMessage } from '@/utils/IMService/ImMessage';

import { type Bubble, isSettled, toBubbles } from './thread';

/** The host's history may lack a message for a moment after announcing it. */
const SECOND_RELOAD_MS = 1000;

export type Outgoing = { msgType: 'text'; content: string } | { msgType: 'image'; imagePath: string };

/** The host keeps its own place in the history, so only the page that asked last can go on to older messages. */
let lastAskedBy: Page | undefined;

async function logInIfNeeded() {
  await User.ready;
  if (!IMService.shared.isLogin) await loginCurrentUserToChat();
}

function createChat(page: Page, receiverId: string) {
  const service = IMService.shared;
  const bubbles = observed<readonly Bubble[]>([]);
  const newestArrived = defineEvent('newestArrived');
  const takeTurn = createTurns();
  /** How the sending of a picture ended, by `msgID`. The host may tell that before it replies to the send. */
  const outcomes = new Map<string, ImMessage>();
  /** Sent from this page, oldest first. */
  const sent: ImMessage[] = [];
  let isLoading = false;
  let hasOlder = true;

  const held = () => bubbles.get().map(({ message }) => message);

  function show(messages: readonly ImMessage[]) {
    const current = messages.map((message) => outcomes.get(message.msgID) ?? message);
    bubbles.set(toBubbles(current, bubbles.get()));
  }

  /** Puts those of `messages` that `rest` lacks in front of it. */
  function showNewest(messages: readonly ImMessage[], rest: readonly ImMessage[]) {
    show([...messages.filter(({ msgID }) => !rest.some((other) => other.msgID === msgID)), ...rest]);
    newestArrived.tell();
  }

  async function registerPeer() {
    if (succeeded(await attempt(Api.imImport({ userId: receiverId }))) || !page.isOnTop()) return;
    toast('对方暂时无法接收消息');
    back();
  }

  /** Resolves with the messages, or with `undefined` when there are none or a newer load has begun. */
  async function fetchHistory(more: boolean) {
    const isNewest = takeTurn();
    isLoading = true;
    lastAskedBy = page;
    const reply = await service.getC2CHistory({ receiverId, more }).catch(() => undefined);
    if (!isNewest() || !page.isOpen()) return undefined;
    isLoading = false;
    if (reply?.code === NOT_REGISTERED) void registerPeer();
    if (!isOk(reply) || reply.data.length === 0) return undefined;
    hasOlder = reply.data.length >= PAGE_SIZE;
    service.markC2CMessageAsRead(receiverId);
    return reply.data;
  }

  async function reload() {
    const sentBefore = sent.length;
    hasOlder = true;
    const newest = await fetchHistory(false);
    if (newest) showNewest(sent.slice(sentBefore).reverse(), newest);
  }

  async function loadOlder() {
    if (isLoading || !hasOlder || bubbles.get().length === 0) return;
    const older = await fetchHistory(true);
    if (older) show([...held(), ...older]);
  }

  /** Resolves with whether the host took the message. */
  async function send(outgoing: Outgoing) {
    await logInIfNeeded();
    const { nickName: showName, id: extId } = User.currentUser ?? {};
    const reply = await service
      .sendC2CMessage({ ...outgoing, receiverId, showName, extId })
      .catch(() => undefined);
    if (!isOk(reply)) {
      toast(`消息发送失败${reply?.code || ''}${reply?.message ?? ''}`);
      return false;
    }
    sent.push(reply.data);
    showNewest([reply.data], held());
    return true;
  }

  function takeStatus(message: ImMessage) {
    if (!isSettled(message)) return;
    outcomes.set(message.msgID, message);
    show(held());
  }

  return { bubbles, newestArrived, reload, loadOlder, send, takeStatus };
}

/** The conversation with one member, newest message first. `newestArrived` is told when its newest end has changed. */
export function useChat(peerId: string) {
  const page = usePage();
  const [{ bubbles, newestArrived, reload, loadOlder, send, takeStatus }] = useState(() =>
    createChat(page, peerId),
  );

  useOpen(logInIfNeeded);
  useEvent(chatLoggedIn, reload);
  useShow(() => lastAskedBy !== page && reload());
  useEvent(IMService.eventName.newMessage, () => {
    void reload();
    page.later(SECOND_RELOAD_MS, reload);
  });
  useEffect(() => IMService.shared.createSendMessageStatasSubscribe(takeStatus), [takeStatus]);
  useHide(() => IMService.shared.markC2CMessageAsRead(peerId));

  return { bubbles: useObserved(bubbles), newestArrived, loadOlder, send };
}
