import { useEvent } from '@/platform/events';
import { useOpen, usePage, useShow } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { playSignal } from '@/platform/sound';
import { store } from '@/store';
import { messageActions } from '@/store/message';
import { chatLoggedIn, IMService } from '@/utils/IMService';
import { refreshChatCount, refreshNoticeCount, useUnreadWhileShown } from '@/utils/notifications/unreadBadge';

/** Android's chat service needs a moment after the app has come to the front. */
const CHAT_READY_MS = 1500;

function hearChatCount(count: number) {
  if (count > store.getState().message.imUnreadCount) playSignal(require('./im_tips.wav'));
  store.dispatch(messageActions.setImUnreadCount(count));
}

/** Keeps up the two counters that make the badge of the messages tab. */
export function useUnreadCounters() {
  const page = usePage();
  useOpen(refreshNoticeCount);
  useShow(() => phone.isAndroid && page.later(CHAT_READY_MS, refreshChatCount));
  useEvent(chatLoggedIn, refreshChatCount);
  useEvent(IMService.eventName.unreadCountChanged, hearChatCount);
  useUnreadWhileShown();
}
