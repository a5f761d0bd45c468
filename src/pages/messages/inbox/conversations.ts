import { useEffect, useState } from 'react';

import { createTurns } from '@/base/turns';
import { User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { useAskAgain, useOpen } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { phone } from '@/platform/phone';
import { useAppSelector } from '@/store';
import { chatLoggedIn, IMService, isOk, loginCurrentUserToChat } from '@/utils/IMService';
import type { ImConversation } from '@/utils/IMService/ImConversation';

const PAGE_SIZE = 100;
const FIRST_PAGE = 0;

function createConversations() {
  const held = observed<readonly ImConversation[]>([]);
  const takeTurn = createTurns();
  let cursor: number | string = FIRST_PAGE;
  let isLoading = false;
  let isFinished = false;
  let hasCome = false;
  let isConnecting = false;

  /** A refusal or a failure keeps the list and the cursor. */
  async function load(page: number | string) {
    const isNewest = takeTurn();
    isLoading = true;
    const reply = await IMService.shared.getConversation({ page, count: PAGE_SIZE }).catch(() => undefined);
    if (!isNewest()) return;
    isLoading = false;
    if (!isOk(reply)) return;

    hasCome = true;
    cursor = reply.nextSeq ?? FIRST_PAGE;
    isFinished = !!reply.isFinishi;
    const kept = page === FIRST_PAGE ? [] : held.get();
    const keptIds = new Set(kept.map(({ conversationID }) => conversationID));
    held.set([...kept, ...reply.data.filter(({ conversationID }) => !keptIds.has(conversationID))]);
  }

  /** Resolves with the reply to a chat login, if that was needed. A successful one is announced, and then loads. */
  async function connect() {
    await User.ready;
    if (IMService.shared.isLogin) return void load(FIRST_PAGE);
    isConnecting = true;
    const reply = await loginCurrentUserToChat();
    isConnecting = false;
    return reply;
  }

  return {
    held,
    connect,
    connectAgain() {
      const isMissing = !hasCome || !IMService.shared.isLogin;
      if (isMissing && !isLoading && !isConnecting) void connect();
    },
    reload: () => void load(FIRST_PAGE),
    loadMore() {
      if (!isLoading && !isFinished) void load(cursor);
    },
  };
}

/** The member's conversations, kept current for as long as the tab lives. Logs in to the chat where needed. */
export function useConversations() {
  const [conversations] = useState(createConversations);
  const { held, reload, loadMore, connect, connectAgain } = conversations;

  useOpen(async () => {
    const reply = await connect();
    if (reply && !isOk(reply)) toast(reply.message ?? '');
  });
  useAskAgain(connectAgain);
  useEvent(chatLoggedIn, reload);
  useEvent(IMService.eventName.newConversation, reload);

  // Android's chat does not announce every change of a conversation.
  const unreadChats = useAppSelector((state) => state.message.imUnreadCount);
  useEffect(() => {
    if (!phone.isIos && unreadChats !== 0) reload();
  }, [unreadChats, reload]);

  return { conversations: useObserved(held), reload, loadMore };
}
