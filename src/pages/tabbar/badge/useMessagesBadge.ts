import { asNumber } from '@/base/fields';
import { msgCountUpdated } from '@/models/unreadCounts';
import { appObject } from '@/platform/appObject';
import { useEvent } from '@/platform/events';
import { useIsShown, useShow } from '@/platform/navigation';
import { store } from '@/store';
import { messageActions } from '@/store/message';

function countNotices() {
  store.dispatch(messageActions.setUnreadCount(Math.max(0, asNumber(appObject.totalMsgCount))));
}

/** While the page is shown, keeps the notices in the messages tab's badge up to date. The store adds the chats. */
export function useMessagesBadge() {
  const isShown = useIsShown();
  useShow(countNotices);
  useEvent(msgCountUpdated, () => isShown && countNotices());
}
