/*
 * Counts unread notices and chat messages apart, and shows their sum on the messages tab and, on
 * iOS, on the app icon. The setters only change the slice; the middleware recognises their action
 * types afterwards and passes the new sum on.
 */
import { isAction, type Middleware } from '@reduxjs/toolkit';

import { host } from '@/platform/host';
import { setTabBadge } from '@/platform/navigation';
import { phone } from '@/platform/phone';

import { ACCOUNT_CHANGED, defineSlice } from './slice';

interface MessageState {
  /** Notices. */
  unreadCount: number;
  /** Chat messages. */
  imUnreadCount: number;
}

const MESSAGE_UNREAD_COUNT = 'message_unread_count';
const IM_UNREAD_COUNT = 'im_unread_count';

const { sets, resets, reducer } = defineSlice<MessageState>({ unreadCount: 0, imUnreadCount: 0 });
resets(ACCOUNT_CHANGED);

export const messageReducer = reducer;

export const messageActions = {
  setUnreadCount: sets(MESSAGE_UNREAD_COUNT, 'unreadCount'),
  setImUnreadCount: sets(IM_UNREAD_COUNT, 'imUnreadCount'),
};

/**
 * The account change belongs here because it resets both counts, and the badges must follow.
 */
const COUNTING = new Set([MESSAGE_UNREAD_COUNT, IM_UNREAD_COUNT, ACCOUNT_CHANGED]);

/** The only place that sets the badges. It does so for an unchanged total too: a push may have changed the icon's. */
export const showBadges: Middleware<object, { message: MessageState }> = (store) => (next) => (action) => {
  // The reducer has to run first, or the counts read below would be the old ones.
  const result = next(action);
  if (isAction(action) && COUNTING.has(action.type)) {
    const { unreadCount, imUnreadCount } = store.getState().message;
    // A negative sum counts as 0, which gives the tab an empty text.
    const total = Math.max(0, unreadCount + imUnreadCount);
    setTabBadge('/pages/tabbar/messages', total > 0 ? String(total) : '');
    if (phone.isIos) host.setAppBadge(total);
  }
  return result;
};
