import { asNumber } from '@/base/fields';
import { msgCountUpdated } from '@/models/unreadCounts';
import { appObject } from '@/platform/appObject';
import { useEvent } from '@/platform/events';
import { useAskAgain, useIsShown } from '@/platform/navigation';
import { store } from '@/store';
import { messageActions } from '@/store/message';
import { IMService } from '@/utils/IMService';

import { requestMsgCount } from './msgCount';

// The badge of the messages tab is the sum of two counts in the store: notices and chat messages.

const countNotices = (total: string) => store.dispatch(messageActions.setUnreadCount(asNumber(total)));

let isAsking = false;

/** Asks the server for the unread notices and puts their total on the badge. */
export async function refreshNoticeCount() {
  isAsking = true;
  await requestMsgCount();
  isAsking = false;
  if (appObject.totalMsgCount !== undefined) countNotices(appObject.totalMsgCount);
}

export const refreshChatCount = () =>
  IMService.shared.getUnreadCount().then(
    (count) => store.dispatch(messageActions.setImUnreadCount(count)),
    () => {},
  );

/** While the page is shown, each `msgCountUpdated` renews both counts. Notices that never came are asked for again. */
export function useUnreadWhileShown() {
  useAskAgain(() => !isAsking && appObject.totalMsgCount === undefined && refreshNoticeCount());
  const isShown = useIsShown();
  useEvent(msgCountUpdated, (total) => {
    if (!isShown) return;
    countNotices(total);
    void refreshChatCount();
  });
}
