import { asNumber } from '@/base/fields';
import { msgCountUpdated } from '@/models/unreadCounts';
import { appObject } from '@/platform/appObject';
import { useEvent } from '@/platform/events';
import { useIsShown, useOpen, usePage, useShow } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { playSignal } from '@/platform/sound';
import { store } from '@/store';
import { messageActions } from '@/store/message';
import { IMService } from '@/utils/IMService';
import { requestMsgCount } from '@/utils/notifications/msgCount';

/** Android's chat service needs a moment after the app has come to the front. */
const CHAT_READY_MS = 1500;

const countNotices = (total: string | undefined) =>
  store.dispatch(messageActions.setUnreadCount(asNumber(total)));

const countChats = () =>
  IMService.shared.getUnreadCount().then(
    (count) => store.dispatch(messageActions.setImUnreadCount(count)),
    () => {},
  );

function hearChatCount(count: number) {
  if (count > store.getState().message.imUnreadCount) playSignal(require('./im_tips.wav'));
  store.dispatch(messageActions.setImUnreadCount(count));
}

/** Keeps up the two counters that make the badge of the messages tab. */
export function useUnreadCounters() {
  const page = usePage();
  const isShown = useIsShown();

  useOpen(async () => {
    await requestMsgCount();
    if (appObject.totalMsgCount !== undefined) countNotices(appObject.totalMsgCount);
  });
  useShow(() => phone.isAndroid && page.later(CHAT_READY_MS, countChats));
  useEvent(IMService.eventName.unreadCountChanged, hearChatCount);
  useEvent(msgCountUpdated, (total) => {
    if (!isShown) return;
    countNotices(total);
    void countChats();
  });
}
