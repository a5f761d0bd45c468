import { ConversationRow } from '@/pages/messages/inbox/ConversationRow';
import { useConversations } from '@/pages/messages/inbox/conversations';
import { Notices } from '@/pages/messages/inbox/Notices';
import { PushBanner } from '@/pages/messages/inbox/PushBanner';
import { PerAccount } from '@/pages/person/tabs/PerAccount';
import { useEvent } from '@/platform/events';
import { List } from '@/platform/List';
import { open, useOpen, usePage, usePageScroll, usePullDown, useShow } from '@/platform/navigation';
import type { ImConversation } from '@/utils/IMService/ImConversation';
import { messagesPushQuery } from '@/utils/notifications/pushQueries';
import { requestNotification } from '@/utils/notifications/requestNotification';
import { refreshChatCount, refreshNoticeCount, useUnreadWhileShown } from '@/utils/notifications/unreadBadge';

const RED_PACKETS_AFTER_MS = 1000;

const openChat = ({ userID, showName }: ImConversation) =>
  open('/pages/messages/c2c-message', { userId: userID, showName });

export default function MessagesPage() {
  const page = usePage();
  useOpen(requestNotification);
  useUnreadWhileShown();
  useEvent(messagesPushQuery, async ({ type }) => {
    if (type !== 'redPack') return;
    if (await page.isOnTopAfter(RED_PACKETS_AFTER_MS)) open('/pages/messages/index', { type });
  });

  return (
    <PerAccount>
      <Inbox />
    </PerAccount>
  );
}

function Inbox() {
  const { conversations, reload, loadMore } = useConversations();
  useOpen(refreshChatCount);
  useShow(refreshNoticeCount);
  usePullDown(() => {
    void refreshNoticeCount();
    reload();
  });

  return (
    <List
      {...usePageScroll()}
      data={conversations}
      keyExtractor={({ conversationID }) => conversationID}
      renderItem={({ item }) => <ConversationRow conversation={item} onPress={openChat} />}
      ListHeaderComponent={
        <>
          <PushBanner />
          <Notices />
        </>
      }
      onEndReachedThreshold={0.01}
      onEndReached={loadMore}
    />
  );
}
