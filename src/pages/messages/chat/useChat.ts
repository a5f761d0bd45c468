import { useEffect, useState } from 'react';

import { createTurns } from '@/base/turns';
import { User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { defineEvent, useEvent } from '@/platform/events';
import { useForeground, useShowOrReturn } from '@/platform/foreground';
import { back, type Page, useAskAgain, useHide, usePage } from '@/platform/navigation';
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

import { type Outgoing, outboxTo } from './outbox';
import { type Bubble, isSettled, toBubbles } from './thread';

/** The host's history may lack a message for a moment after announcing it. */
const SECOND_RELOAD_MS = 1000;

/** The host keeps its own place in the history, so only the page that asked last can go on to older messages. */
let lastAskedBy: Page | undefined;

function createChat(page: Page, receiverId: string) {
  const service = IMService.shared;
  const outbox = outboxTo(receiverId);
  const bubbles = observed<readonly Bubble[]>([]);
  const newestArrived = defineEvent('newestArrived');
  const takeTurn = createTurns();
  /** How the sending of a picture ended, by `msgID`. The host may tell that before it replies to the send. */
  const outcomes = new Map<string, ImMessage>();
  /** The host's messages, newest first. */
  let history: readonly ImMessage[] = [];
  let isLoading = false;
  let isLoggingIn = false;
  /** The host has said what there is, be it nothing. */
  let isHistoryKnown = false;
  let hasOlder = true;
  let isAppAway = false;

  function show() {
    const current = outbox.complete(history).map((message) => outcomes.get(message.msgID) ?? message);
    bubbles.set(toBubbles(current, bubbles.get()));
  }

  /** Only what the member has in front of them counts as read. */
  function markAsRead() {
    if (page.isOnTop() && !isAppAway) service.markC2CMessageAsRead(receiverId);
  }

  async function logInIfNeeded() {
    isLoggingIn = true;
    await User.ready;
    if (!service.isLogin) await loginCurrentUserToChat();
    isLoggingIn = false;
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
    const isUnregistered = reply?.code === NOT_REGISTERED;
    if (isUnregistered) void registerPeer();
    if (isUnregistered || isOk(reply)) isHistoryKnown = true;
    if (!isOk(reply) || reply.data.length === 0) return undefined;
    hasOlder = reply.data.length >= PAGE_SIZE;
    return reply.data;
  }

  async function reload() {
    const taken = outbox.taken();
    hasOlder = true;
    const newest = await fetchHistory(false);
    if (!newest) return;
    const former = bubbles.get();
    history = newest;
    outbox.forget(taken);
    show();
    const current = bubbles.get();
    // A second reload that brings nothing new must not pull back a member who has scrolled up since the first.
    if (current[0] !== former[0] || current.length !== former.length) newestArrived.tell();
    markAsRead();
  }

  /** The chat comes to the front, or the app with the chat in front. What has failed to come is asked for again. */
  function comeBack() {
    isAppAway = false;
    void logInIfNeeded();
    if (lastAskedBy !== page || !isHistoryKnown) void reload();
    else markAsRead();
  }

  function askForMissing() {
    if (!isLoading && !isLoggingIn && !isHistoryKnown) comeBack();
  }

  function leaveApp() {
    isAppAway = true;
  }

  /** The push of another colleague can replace the chat before the app is back in front. */
  function leave() {
    if (!isAppAway && isHistoryKnown) service.markC2CMessageAsRead(receiverId);
  }

  async function loadOlder() {
    if (isLoading || !hasOlder || bubbles.get().length === 0) return;
    const older = await fetchHistory(true);
    if (!older) return;
    history = [...history, ...older];
    show();
    markAsRead();
  }

  function send(outgoing: Outgoing) {
    void outbox.send(outgoing, isHistoryKnown ? (history[0]?.msgID ?? '') : undefined);
    newestArrived.tell();
  }

  function resendPicture(failed: ImMessage) {
    outbox.remove(failed);
    send({ msgType: 'image', imagePath: failed.imageElem.path });
  }

  function takeStatus(message: ImMessage) {
    if (!isSettled(message)) return;
    outcomes.set(message.msgID, message);
    show();
  }

  return {
    outbox,
    bubbles,
    newestArrived,
    show,
    reload,
    loadOlder,
    send,
    resendPicture,
    takeStatus,
    comeBack,
    askForMissing,
    leaveApp,
    leave,
  };
}

/** The conversation with one member, newest message first. `newestArrived` is told when its newest end has changed. */
export function useChat(peerId: string) {
  const page = usePage();
  const [chat] = useState(() => createChat(page, peerId));
  const { outbox, bubbles, newestArrived, show, reload, loadOlder, send, resendPicture, takeStatus } = chat;

  useEvent(chatLoggedIn, reload);
  useShowOrReturn(chat.comeBack);
  useAskAgain((reason) => reason === 'drag' && chat.askForMissing());
  useForeground({ onLeave: chat.leaveApp });
  useEvent(IMService.eventName.newMessage, ({ userID }) => {
    // A reload would take away the older messages in which the member may be reading.
    if (userID && userID !== peerId) return;
    void reload();
    page.later(SECOND_RELOAD_MS, reload);
  });
  useEffect(() => IMService.shared.createSendMessageStatasSubscribe(takeStatus), [takeStatus]);
  useEffect(() => {
    show();
    void outbox.ready().then(show);
    return outbox.written.subscribe(show);
  }, [outbox, show]);
  useHide(chat.leave);

  const { draft, takeBack, remove } = outbox;
  const onFailed = { takeBack, resendPicture, remove };
  return { bubbles: useObserved(bubbles), newestArrived, loadOlder, send, draft, onFailed };
}
