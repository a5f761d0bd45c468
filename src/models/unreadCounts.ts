import { appObject } from '@/platform/appObject';
import { defineEvent } from '@/platform/events';

declare module '@/platform/appObject' {
  interface AppObject {
    likeAndCollectMsgCount?: number;
    followMsgCount?: number;
    commentMsgCount?: number;
    redPackMsgCount?: number;
    /** As text. Rewards are not counted, Q&A and circle notices are. */
    totalMsgCount?: string;
  }
}

/** The unread counters on the app object are new; carries `totalMsgCount`. */
export const msgCountUpdated = defineEvent<string>('msgCountUpdated');

export function clearUnreadCounts() {
  appObject.likeAndCollectMsgCount = 0;
  appObject.followMsgCount = 0;
  appObject.commentMsgCount = 0;
  appObject.redPackMsgCount = 0;
  appObject.totalMsgCount = '0';
  msgCountUpdated.tell(appObject.totalMsgCount);
}
