import type { NoticeKind } from '@/models/unreadCounts';
import type { IconName } from '@/ui/Icon';

/** By the `type` in the page's query; the `type` here is the server's. */
export const INTERACTION_KINDS = {
  likeAndCollect: { title: '收到的赞和收藏', type: '1' },
  follow: { title: '新增关注', type: '2' },
  comment: { title: '评论与@', type: '3' },
  redPack: { title: '收到的红包', type: '4' },
} as const;

export type InteractionNoticeKind = keyof typeof INTERACTION_KINDS;

export interface SystemNoticeKind {
  /** Names its summary among the unread counters. */
  key: NoticeKind;
  /** The server's, and that of the list page's query. */
  type: string;
  title: string;
  icon: IconName;
}

/** In the order of their rows on the messages tab. */
export const SYSTEM_NOTICE_KINDS: readonly SystemNoticeKind[] = [
  { key: 'datum', type: '6', title: '资料审核通知', icon: 'file-text-duotone' },
  { key: 'wallet', type: '5', title: '钱包通知', icon: 'wallet-duotone' },
  { key: 'system', type: '7', title: '活动通知', icon: 'megaphone-duotone' },
  { key: 'qa', type: '9', title: '问答消息', icon: 'question-duotone' },
  { key: 'circle', type: '8', title: '小组通知', icon: 'users-three-duotone' },
];
