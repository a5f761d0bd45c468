/*
 * Serves the caller's notices: the unread counts with a summary of some lists, and the pages of a
 * single list. Everything is read from the inbox that `inboxOf` gives for a member and a list
 * number. Reading a list sets its unread count to 0, which the next request for counts then shows.
 */
import type { Call, Handlers } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineSwitch } from '../frame/switches';
import { authorRecord, postRecord } from '../records/post';
import { type Notice, NoticeList } from '../seed/notices';
import { inboxOf } from '../world/notices';
import { dayText, HOUR, timeText } from '../world/time';

const hasNothingUnread = defineSwitch('nothingUnread', '没有未读通知');

const inboxIn = ({ world, me }: Call, list: number) => inboxOf(world, me, list);

/**
 * The switch hides the count without touching the inbox, so the real number is back once it is
 * off.
 */
const unreadIn = (call: Call, list: number) =>
  hasNothingUnread(call.world) ? 0 : inboxIn(call, list).unread;

const createdAt = ({ hoursAgo }: Notice) => timeText(Date.now() - hoursAgo * HOUR);

function summaryOf(call: Call, list: number) {
  // Takes the first notice as the newest, so the inbox must be kept newest first.
  const [newest] = inboxIn(call, list).notices;
  if (!newest) return { subject: '', time: '', count: 0 };
  const [day = '', clock = ''] = createdAt(newest).split(' ');
  // A notice of today shows its clock without seconds, 09:30:00 as 09:30. An older one shows its
  // day without the first five characters.
  const isToday = day === dayText(Date.now());
  return {
    subject: newest.subject,
    time: isToday ? clock.slice(0, 5) : day.slice(5),
    count: unreadIn(call, list),
  };
}

function noticeRecord(call: Call, notice: Notice, id: number) {
  // Without a `postId` the lookup uses 0; if no post is found, as also after a deletion, `post` is
  // left undefined.
  const { type, by, postId = 0, message, title, subject, page } = notice;
  const post = call.world.posts.get(postId);
  return {
    id,
    type,
    title,
    subject,
    message,
    page,
    relation_id: postId,
    user: by && authorRecord(call, post, by),
    post: post && postRecord(call, post),
    created_at: createdAt(notice),
  };
}

export const notices: Handlers = {
  'GET /config/un-read': (call) => {
    const { likes, follows, comments, rewards, wallet, datum, system, circle, qa } = NoticeList;
    // `circle` and `qa` have summaries below but do not count towards the total.
    const counted = [likes, follows, comments, rewards, wallet, datum, system];
    return {
      unread_count: counted.reduce((sum, list) => sum + unreadIn(call, list), 0),
      unread_like_and_collect_count: unreadIn(call, likes),
      unread_follow_count: unreadIn(call, follows),
      unread_comment_and_sync_count: unreadIn(call, comments),
      unread_reward_count: unreadIn(call, rewards),
      datum: summaryOf(call, datum),
      wallet: summaryOf(call, wallet),
      system: summaryOf(call, system),
      qa: summaryOf(call, qa),
      circle: summaryOf(call, circle),
    };
  },

  'GET /config/un-read-message': (call) => {
    const list = call.input.number('type');
    const inbox = inboxIn(call, list);
    inbox.unread = 0;
    const { length } = inbox.notices;
    // Entries keep each notice's index through the paging. In list 2 with 5 notices the newest
    // gets 205 and the oldest 201; after one more arrives, the former newest is at index 1 of 6
    // and still 205. Lists stay apart up to 100 notices each.
    return pageOf([...inbox.notices.entries()], call.input, ([index, notice]) =>
      // Counted from the oldest, so that a notice keeps its id when newer ones come.
      noticeRecord(call, notice, list * 100 + length - index),
    );
  },
};
