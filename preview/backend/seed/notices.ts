/*
 * Holds the notices the preview backend starts out with, and how many count as unread. Both tables
 * are keyed by the numbers in `NoticeList`. Rows come in two kinds: interactions, written with a
 * deed, a member and often a post, and system notices, which `titled` builds from short tuples.
 * `own` copies rows and addresses them to the certified account; rows that skip it carry no
 * recipient. Nothing here sorts, so a new row has to be put in its place by age.
 */
import { accounts } from '../../accounts';
import { circleIds, documentIds, postIds, topicIds } from './ids';

/** The `type` of `config/un-read-message`. */
export const NoticeList = {
  likes: 1,
  follows: 2,
  comments: 3,
  rewards: 4,
  wallet: 5,
  datum: 6,
  system: 7,
  circle: 8,
  qa: 9,
} as const;

/**
 * Only `hoursAgo` is required, so the compiler does not notice an interaction without its member
 * or a row that mixes both kinds.
 */
export type Notice = {
  /**
   * An age instead of a date, so the table needs no clock when it is loaded.
   */
  hoursAgo: number;
  /** The one member who gets it. Without it, every member does. */
  to?: number;
  /** Of an interaction: what was done, by whom, and to which post. */
  type?: number;
  by?: number;
  /**
   * Absent where no post is involved, as with follows and the accepted invitation.
   */
  postId?: number;
  message?: string;
  /** Of a system notice. */
  title?: string;
  subject?: string;
  page?: string;
};

/**
 * Values for `type`, numbered apart from `NoticeList`: 1 is a comment here, but the list of likes
 * there.
 */
const Deed = { like: 0, comment: 1, collect: 3, follow: 6, reply: 7, worded: 8, plain: 9, mention: 15 };

/**
 * The likes take these in turn by `index % 3`, so the last of the 14, index 13, is about
 * `ownCase`.
 */
const OWN_POSTS = [postIds.ownPost, postIds.ownCase, postIds.ownQuestion];

/**
 * Keeps the order of the rows and sets no `to`. The `qa` list relies on that: it leaves one titled
 * row open to everybody and wraps the other in `own`.
 */
const titled = (title: string, rows: [hoursAgo: number, subject: string, page: string][]): Notice[] =>
  rows.map(([hoursAgo, subject, page]) => ({ hoursAgo, title, subject, page }));

/** For notices about the certified account's own posts, documents and money. */
const own = (notices: Notice[]) => notices.map((notice) => ({ ...notice, to: accounts.certified.id }));

/** By list, newest first. */
export const NOTICES: Record<number, Notice[]> = {
  [NoticeList.likes]: own(
    Array.from({ length: 14 }, (_, index) => ({
      hoursAgo: 1 + index * 9,
      type: index % 4 === 1 ? Deed.collect : Deed.like,
      by: index + 1,
      postId: OWN_POSTS[index % OWN_POSTS.length],
    })),
  ),
  [NoticeList.follows]: [2, 1, 4, 7, 2].map((by, index) => ({
    hoursAgo: 2 + index * 30,
    type: Deed.follow,
    by,
  })),
  [NoticeList.comments]: own([
    { hoursAgo: 1, type: Deed.comment, by: 3, postId: postIds.ownPost },
    { hoursAgo: 5, type: Deed.reply, by: 1, postId: postIds.experience },
    { hoursAgo: 26, type: Deed.mention, by: 7, postId: postIds.structuredCase },
    { hoursAgo: 50, type: Deed.reply, by: 8, postId: postIds.anonymous },
    { hoursAgo: 120, type: Deed.worded, by: 2, postId: postIds.ownCase, message: '参与了你的病例讨论' },
  ]),
  [NoticeList.rewards]: own([
    { hoursAgo: 3, type: Deed.worded, by: 5, postId: postIds.ownPost, message: '赞赏了你6.6元' },
    { hoursAgo: 70, type: Deed.plain, by: 10, message: '接受了你的邀请，2元红包已存入钱包' },
  ]),
  [NoticeList.wallet]: own(
    titled(
      '钱包通知',
      Array.from({ length: 12 }, (_, day) => [3 + day * 24, '打卡红包已存入钱包', '/pages/wallet/index']),
    ),
  ),
  [NoticeList.datum]: own(
    titled('资料审核通知', [
      [2, '你上传的资料审核通过', `/pages/clinic/medicalDetails?id=${documentIds.own}`],
      [80, '你上传的资料审核不通过', `/pages/clinic/medicalDetails?id=${documentIds.ownRejected}`],
    ]),
  ),
  [NoticeList.system]: titled('活动通知', [
    [20, '医学笔记征集活动开始了', `/pages/topic/detail?topicId=${topicIds.firstYear}`],
    [44, '每天签到，领现金红包', '/pages/signin/redPacket'],
    [100, '心电图读图挑战赛开始报名', '/site/activity'],
    [200, '关注公众号，及时收到备考提醒', '/pages/official/index'],
  ]),
  [NoticeList.circle]: titled('小组通知', [
    [28, '心电图每日一读发布了新公告', `/pages/circle/index?topicType=${circleIds.ecg}`],
  ]),
  [NoticeList.qa]: [
    ...titled('问答消息', [
      [4, '有同行邀请你回答问题', `/pages/post/user-question?postId=${postIds.unansweredQuestion}`],
    ]),
    ...own(
      titled('问答消息', [
        [52, '你的问题有了新的回答', `/pages/post/user-question?postId=${postIds.ownQuestion}`],
      ]),
    ),
  ],
};

/** How many notices of each list are unread until the list is first asked for. */
export const UNREAD: Record<number, number> = {
  [NoticeList.likes]: 2,
  [NoticeList.follows]: 1,
  [NoticeList.comments]: 1,
  [NoticeList.rewards]: 1,
  [NoticeList.qa]: 1,
};
