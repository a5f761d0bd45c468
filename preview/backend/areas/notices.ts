import type { Call, Handlers } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineState } from '../frame/state';
import { defineSwitch } from '../frame/switches';
import { authorRecord, postRecord } from '../records/post';
import { type Notice, NoticeList, NOTICES, UNREAD } from '../seed/notices';
import { DAY, HOUR, timeText } from '../world/time';

const hasNothingUnread = defineSwitch('nothingUnread', '没有未读通知');

/** "<member id> <list>" for each list that a member has opened. */
const readLists = defineState(() => new Set<string>());

/** An account without a nickname has done nothing that anybody could react to. */
const noticesIn = ({ me }: Call, list: number) => (me.nickname && NOTICES[list]) || [];

function unreadIn(call: Call, list: number) {
  const isRead = hasNothingUnread(call.world) || readLists(call.world).has(`${call.me.id} ${list}`);
  return isRead ? 0 : Math.min(UNREAD[list] ?? 0, noticesIn(call, list).length);
}

const createdAt = ({ hoursAgo }: Notice) => timeText(Date.now() - hoursAgo * HOUR);

function summaryOf(call: Call, list: number) {
  const [newest] = noticesIn(call, list);
  if (!newest) return { subject: '', time: '', count: 0 };
  const [day = '', clock = ''] = createdAt(newest).split(' ');
  const isToday = newest.hoursAgo * HOUR < DAY && timeText(Date.now()).startsWith(day);
  return {
    subject: newest.subject,
    time: isToday ? clock.slice(0, 5) : day.slice(5),
    count: unreadIn(call, list),
  };
}

function noticeRecord(call: Call, notice: Notice, id: number) {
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
    readLists(call.world).add(`${call.me.id} ${list}`);
    return pageOf([...noticesIn(call, list).entries()], call.input, ([index, notice]) =>
      noticeRecord(call, notice, list * 100 + index),
    );
  },
};
