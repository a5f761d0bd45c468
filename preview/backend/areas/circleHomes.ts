/*
 * Answers what a circle's or station's home shows: its head, tabs, post lists, check-in state and
 * QR code. The number in a tab row comes back as the `type` of a list request, where it picks a
 * filter or order for the circle's posts. Cases take a way of their own in
 * `universities/post-list`, since they are found by department. Nothing here changes the world.
 */
import type { Call, Handlers } from '../frame/handlers';
import { circleRecord } from '../records/circle';
import { pageOfPosts } from '../records/post';
import { type TabRow, tabRecords } from '../records/tabs';
import { flag, userRecordOf } from '../records/user';
import { entriesOf, HOME_PATHS } from '../seed/circleHomes';
import { circleIds } from '../seed/ids';
import { type Circle, groupTypeOf } from '../world/circles';
import { addressOfKey, qrAddress } from '../world/media';
import { type Order, orders } from '../world/orders';
import { isQuestion, type Post, postsWhere, PostType } from '../world/posts';
import { dayText } from '../world/time';
import { casesOfDepartment } from './cases';
import { circleAskedFor } from './circles';

const COUNT_DOWN_DAYS = 86;
const EXAM_TAG = { id: 6, name: '医学考试' };

/** The `type` of a circle's or a station's post list. */
const List = {
  lastReply: -1,
  hot: 1,
  newest: 2,
  /** The questions on the station home. */
  recommended: 3,
  latest: 4,
  featured: 5,
  cases: 16,
  experiences: 17,
  documents: 24,
} as const;

/**
 * Turns a condition into an `Order` that only filters: the posts that remain keep the sequence in
 * which they came.
 */
const only =
  (fits: (post: Post) => boolean): Order =>
  (posts) =>
    posts.filter(fits);

/** Any other list has the newest first. */
const ORDERS: Record<number, Order> = {
  [List.lastReply]: orders.lastReply,
  // Posts without media and questions are dropped before the ranking, so they do not appear here
  // however popular they are.
  [List.hot]: (posts) => orders.hot(posts.filter((post) => post.media.length > 0 && !isQuestion(post))),
  [List.recommended]: only((post) => post.flags.has('check_in_recommend') || post.otherLikes >= 5),
  [List.featured]: orders.featured,
  [List.experiences]: only((post) => post.type === PostType.experience),
  [List.documents]: only((post) => post.type === PostType.document),
};

const featured: TabRow = ['精选', List.featured];
const questions: TabRow = ['问答', List.recommended];
const experiences: TabRow = ['经验', List.experiences];

/** For `config/tab`: 2 asks for a station's tabs, 6 for a circle's, 7 for those of a member's group. */
export function tabsOfHome({ input, world }: Call) {
  // Without a known circle there are no tabs to choose, and the caller gets `undefined`, not an
  // empty list.
  const circle = world.circles.get(input.number('check_info_id'));
  if (!circle) return undefined;
  // Only a department has cases, so other kinds of circle show experiences in this place.
  const third: TabRow = circle.kind === 'department' ? ['病例', List.cases] : experiences;
  const tabs: Record<number, TabRow[]> = {
    2:
      circle.id === circleIds.morningReading
        ? [['最新', List.newest], questions]
        : [featured, questions, experiences, ['最新', List.newest]],
    6: [['全部', List.newest], featured, questions, third, ['最新', List.latest]],
    7: [featured, questions, ['资料', List.documents]],
  };
  // A `type` other than 2, 6 or 7 gives no rows.
  return tabRecords(tabs[input.number('type')] ?? []);
}

/**
 * Notices are left out here, and thus from each list and count that builds on this.
 */
export const postsOfCircle = ({ world }: Call, { id }: Circle) =>
  postsWhere(world, (post) => post.circleId === id && post.type !== PostType.notice);

function listOf(call: Call) {
  const circle = circleAskedFor(call);
  const type = call.input.number('type');
  // Type 3 has two meanings. On a circle whose home is the station page it lists questions, and
  // elsewhere the posts that are flagged as recommended or have at least 5 other likes.
  const listsQuestions = type === List.recommended && HOME_PATHS[circle.id] === '/pages/station/index';
  // Types without an entry in `ORDERS`, such as 2 and 4, fall back to the newest first.
  const order = listsQuestions ? only(isQuestion) : (ORDERS[type] ?? orders.newest);
  return pageOfPosts(call, order(postsOfCircle(call, circle), call.world));
}

export const circleHomes: Handlers = {
  'GET /circle/detail': (call) => {
    const circle = circleAskedFor(call);
    return {
      ...circleRecord(call, circle),
      user: userRecordOf(call, circle.creatorId),
      share_title: `邀请你加入${circle.title}`,
      share_image: circle.logo.url,
      bg: { url: addressOfKey('circle-top.svg') },
      extend: { time_img: { url: addressOfKey('countdown.svg') } },
      group_type_info: groupTypeOf(circle),
      card_color: circle.id === circleIds.closed ? '' : circle.color,
      items: entriesOf(circle.id),
      tags: circle.kind === 'exam' ? [EXAM_TAG] : [],
      new_message: postsOfCircle(call, circle).filter(isQuestion).length,
    };
  },

  'GET /universities/info': (call) => circleRecord(call, circleAskedFor(call)),

  'GET /universities/post-list': (call) =>
    call.input.number('type') === List.cases ? pageOfPosts(call, casesOfDepartment(call)) : listOf(call),

  'GET /post/check-in-recommend-post': listOf,

  'GET /post/check-in-status': (call) => {
    // Someone who is not a member falls back to an empty object, so they get 0 days and 0 cards,
    // and both comparisons with today fail.
    const { days = 0, lastDay, cards = 0, cardDay } = circleAskedFor(call).members.get(call.me.id) ?? {};
    // Days are compared as text, so `lastDay` and `cardDay` must be in the form that `dayText`
    // gives. A card can be used after today's check-in, once a day: with 2 cards, `lastDay` today
    // and `cardDay` yesterday, `can_use_ac` is set.
    const today = dayText(Date.now());
    return {
      days,
      today_check_in: flag(lastDay === today),
      count_down_days: COUNT_DOWN_DAYS,
      accelerate_card_num: cards,
      today_accelerate_card: flag(cardDay === today),
      can_use_ac: flag(lastDay === today && cardDay !== today && cards > 0),
    };
  },

  'GET /post/check-in-top3': (call) => {
    // Most days first. The sort is stable, so members with equal days stay in the order of the
    // Map, and a circle with fewer than three members gives a shorter list.
    const leaders = [...circleAskedFor(call).members].toSorted(([, one], [, other]) => other.days - one.days);
    return { user_list: leaders.slice(0, 3).map(([id]) => userRecordOf(call, id)) };
  },

  'POST /circle/qr': (call) => {
    // This request names its circle in `check_info_id`, so the key is passed explicitly. The page
    // is encoded below because a `?` or `&` of its own would otherwise break up the outer `path`
    // parameter.
    const { page } = circleRecord(call, circleAskedFor(call, 'check_info_id'));
    return { url: qrAddress(`vesko://jump-page?path=${encodeURIComponent(page)}`) };
  },
};
