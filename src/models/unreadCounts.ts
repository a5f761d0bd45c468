import { appObject } from '@/platform/appObject';
import { defineEvent } from '@/platform/events';

export const NOTICE_KINDS = ['datum', 'wallet', 'system', 'qa', 'circle'] as const;

export type NoticeKind = (typeof NOTICE_KINDS)[number];

/** The latest system notice of one kind, and how many of that kind are unread. */
export interface NoticeSummary {
  subject: string;
  /** As the server writes it. */
  time: string;
  count: number;
}

declare module '@/platform/appObject' {
  interface AppObject {
    likeAndCollectMsgCount?: number;
    followMsgCount?: number;
    commentMsgCount?: number;
    redPackMsgCount?: number;
    /** As text. Rewards are not counted, Q&A and circle notices are. */
    totalMsgCount?: string;
    noticeKinds?: Partial<Record<NoticeKind, NoticeSummary>>;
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
  appObject.noticeKinds = {};
  msgCountUpdated.tell(appObject.totalMsgCount);
}
