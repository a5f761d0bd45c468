import type { Call, Handlers } from '../frame/handlers';
import { pageOfPosts, postRecord } from '../records/post';
import { type TabRow, tabRecords } from '../records/tabs';
import { answersTo, isQuestion, type Post, postsWhere } from '../world/posts';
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
  switch (input.number('type')) {
    case InviteTab.recommended:
      return open.toSorted((one, other) => other.views - one.views);
    case InviteTab.unanswered:
      return open.filter((question) => answersTo(world, question).length === 0);
    case InviteTab.followed:
      return open.filter((question) => question.followedBy.has(me.id));
    default:
      return open;
  }
}

export const circleQuestions: Handlers = {
  'GET /invite-qa/tab': () => tabRecords(INVITE_TABS),

  'GET /invite-qa/tab-post': (call) => pageOfPosts(call, questionsOfInviteTab(call)),

  'GET /app-push-questions': (call) =>
    postsWhere(
      call.world,
      (post) => isQuestion(post) && call.input.ids('question_ids').includes(post.id),
    ).map((post) => postRecord(call, post)),
};
