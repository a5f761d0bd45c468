/*
 * Serves lists of questions: those in one circle, those the caller is invited to answer, and those
 * named by id for a push. The routes mostly choose a request key for the circle and a tab number,
 * and questionsOfCircle or questionsOfInviteTab turns these into posts that pageOfPosts makes into
 * the reply. The tab routes hand out the same numbers that the two functions later compare.
 */
import type { Call, Handlers } from '../frame/handlers';
import { pageOfPosts, postRecord } from '../records/post';
import { type TabRow, tabRecords } from '../records/tabs';
import { findCircle, topicsWhere } from '../world/circles';
import { answersTo, isQuestion, type Post, postsWhere } from '../world/posts';
import { postsOfCircle } from './circleHomes';
import { invitations } from './questions';

const InviteTab = { recommended: 1, invited: 2, unanswered: 3, followed: 5 } as const;

const INVITE_TABS: TabRow[] = [
  ['为你推荐', InviteTab.recommended],
  ['邀请回答', InviteTab.invited],
  ['等待回答', InviteTab.unanswered],
  ['我关注的', InviteTab.followed],
];

function questionsOfInviteTab(call: Call): Post[] {
  const { input, me, world } = call;
  const open = invitations(call);
  // The invited tab has no case of its own: it falls to the default with every unknown number and
  // gets the open invitations unfiltered.
  switch (input.number('type')) {
    case InviteTab.recommended:
      // toSorted makes a copy, so the array from invitations keeps its order.
      return open.toSorted((one, other) => other.views - one.views);
    case InviteTab.unanswered:
      return open.filter((question) => answersTo(world, question).length === 0);
    case InviteTab.followed:
      return open.filter((question) => question.followedBy.has(me.id));
    default:
      return open;
  }
}

const QaTab = { good: 1, answers: 2, followed: 3, newest: 4 } as const;

/** The app puts a new post on top of the last one. */
const QA_TABS: TabRow[] = [
  ['精选问题', QaTab.good],
  ['最新回答', QaTab.answers],
  ['我关注的', QaTab.followed],
  ['最新问题', QaTab.newest],
];

function questionsOfCircle(call: Call, key: string, tab: number) {
  const { input, me, world } = call;
  const circle = findCircle(world, input.number(key));
  const posts = postsOfCircle(call, circle);
  // Either condition is enough, so a post carrying the flag counts even when it is not a question
  // or has no answers.
  const isGood = (post: Post) =>
    post.flags.has('gq_recommend') || (isQuestion(post) && answersTo(world, post).length > 0);
  // Functions rather than finished lists, so that only the filter of the requested tab runs.
  const lists: Record<number, () => Post[]> = {
    [QaTab.good]: () => posts.filter(isGood),
    // This tab holds the answers themselves, found through the circle of their question. A
    // questionId that finds no post yields undefined and matches no circle.
    [QaTab.answers]: () =>
      postsWhere(world, (post) => world.posts.get(post.questionId)?.circleId === circle.id),
    [QaTab.followed]: () => posts.filter((post) => post.followedBy.has(me.id)),
  };
  // The newest tab has no entry above, so 4 and any unknown number, such as 9, give the circle's
  // questions.
  return pageOfPosts(call, lists[tab]?.() ?? posts.filter(isQuestion));
}

export const circleQuestions: Handlers = {
  'GET /circle/tab': () => tabRecords(QA_TABS),

  'GET /circle/tab-post': (call) => questionsOfCircle(call, 'check_info_id', call.input.number('type')),

  'GET /circle/topics': ({ input, world }) =>
    topicsWhere(world, (topic) => topic.circleId === input.number('check_info_id')).map(({ id, title }) => ({
      id,
      title,
    })),

  'GET /post/user-question-list': (call) =>
    questionsOfCircle(call, 'check_type', call.input.number('good') === 1 ? QaTab.good : QaTab.newest),

  'GET /post/user-answer-list': (call) => questionsOfCircle(call, 'check_type', QaTab.answers),

  'GET /invite-qa/tab': () => tabRecords(INVITE_TABS),

  'GET /invite-qa/tab-post': (call) => pageOfPosts(call, questionsOfInviteTab(call)),

  'GET /app-push-questions': (call) =>
    postsWhere(
      call.world,
      (post) => isQuestion(post) && call.input.ids('question_ids').includes(post.id),
    ).map((post) => postRecord(call, post)),
};
