/*
 * Serves what belongs to a person: written, collected and followed posts, discussions, friends,
 * check-in rankings, marks and reports. Most handlers settle whose data is wanted, then page
 * through the posts that pass a filter. The filters for written and collected posts sit in tables
 * keyed by the `type` of the request, and the two tables number their types differently.
 */
import { accounts } from '../../accounts';
import { type Call, type Handlers, refuse } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { commentRecord } from '../records/comment';
import { pageOfPosts, pageOfPostsWhere, postRecord } from '../records/post';
import { flag, userRecordOf } from '../records/user';
import { findCircle } from '../world/circles';
import { commentsWhere } from '../world/comments';
import { fansOf, findMember } from '../world/members';
import { isQuestion, isQuestionOrAnswer, type Post, postsWhere, PostType } from '../world/posts';
import { newestFirst } from '../world/time';
import { isShownAsOwn } from './feeds';
import { memberAskedFor, pageOfMembers } from './members';
import { collectedQuestions } from './testRecords';

type Filter = (post: Post) => boolean;

const ofType =
  (type: number): Filter =>
  (post) =>
    post.type === type;

/** By the `type` of `user/trends`. Any other gives all of a member's posts. */
const WRITTEN: Record<string, Filter> = {
  2: ofType(PostType.anonymous),
  3: ofType(PostType.answer),
  4: isQuestion,
  7: ofType(PostType.case),
  99: isQuestionOrAnswer,
};
/**
 * Kept apart from the table because it lists comments, which a filter on posts cannot pick out.
 */
const DISCUSSIONS = '8';

/** By the `type` of `post/collect-list`. Any other gives test questions. */
const COLLECTED: Record<string, Filter> = {
  '': () => true,
  '-1': () => true,
  0: ofType(PostType.plain),
  4: ofType(PostType.case),
  7: isQuestionOrAnswer,
  8: ofType(PostType.experience),
  9: ofType(PostType.document),
};

/** These carry the mark of an institution. */
const ENTERPRISE_IDS: number[] = [accounts.main.id, accounts.sub.id];

const REPORT_REASONS = ['发布广告或引流', '泄露患者隐私', '冒充医务人员', '辱骂或骚扰', '其他'].map(
  (title, index) => ({
    id: index + 1,
    title,
  }),
);

const RANKED_PER_PAGE = 5;

function discussions(call: Call) {
  const { id } = memberAskedFor(call);
  // Only comments with an opinion count. Ordinary ones by the same author are left out.
  const opinions = commentsWhere(call.world, ({ authorId, opinion }) => authorId === id && opinion);
  return pageOf(newestFirst(opinions), call.input, (opinion) => {
    // The post may be gone by now; the opinion is then still listed, with `post` undefined.
    const discussed = call.world.posts.get(opinion.postId);
    return { ...commentRecord(call, opinion), post: discussed && postRecord(call, discussed) };
  });
}

/** The ids of a circle's members by the number of their check-ins, the most first. Those without any are left out. */
function ranking({ input, world }: Call) {
  // Members with equal days share one entry. If A and B have 5 days, C has 3 and D has 0, the
  // result is [5, [A, B]], [3, [C]], and D is missing.
  const byDays = new Map<number, number[]>();
  for (const [id, { days }] of findCircle(world, input.number('check_type')).members) {
    if (days > 0) byDays.set(days, [...(byDays.get(days) ?? []), id]);
  }
  return [...byDays].sort(([one], [other]) => other - one);
}

export const personal: Handlers = {
  'GET /user/trends': (call) => {
    const type = call.input.text('type');
    if (type === DISCUSSIONS) return discussions(call);
    const { id } = memberAskedFor(call);
    // Leaves out the anonymous posts of another member, so type 2 gives nothing unless callers ask
    // for their own.
    const written = postsWhere(call.world, (post) => post.authorId === id && isShownAsOwn(post, call));
    // `Boolean` is true for every post and so serves as the filter that keeps all.
    return pageOfPosts(call, written.filter(WRITTEN[type] ?? Boolean));
  },

  'GET /post/collect-list': (call) => {
    // The type is read as text, so that a missing one can match the empty key and give all
    // collected posts, as -1 does.
    const fits = COLLECTED[call.input.text('type')];
    if (!fits) return collectedQuestions(call);
    // Collected posts are the caller's own; no `user_id` is read here.
    return pageOfPostsWhere(call, (post) => post.collectedBy.has(call.me.id) && fits(post));
  },

  'GET /questions/user-followed': (call) => {
    const { id } = memberAskedFor(call);
    return pageOfPostsWhere(call, (post) => post.followedBy.has(id));
  },

  'GET /post/index-list': (call) => pageOfPostsWhere(call, Boolean),

  'GET /post/check-in-post': (call) => {
    const { id } = memberAskedFor(call);
    // A post with 0 check-in days is not a check-in and is left out.
    return pageOfPostsWhere(call, (post) => post.authorId === id && post.checkInDays > 0);
  },

  'GET /post/check-in/rank-days': (call) =>
    pageOf(ranking(call), call.input, ([days, ids]) => ({ days, count: ids.length })),

  'GET /post/check-in/rank': (call) => {
    // Reuses the ranking as a map from days to ids. A number of days nobody has reached gives an
    // empty page.
    const ids = new Map(ranking(call)).get(call.input.number('day')) ?? [];
    return pageOf(ids, call.input, (id) => userRecordOf(call, id), RANKED_PER_PAGE);
  },

  'GET /friends/list': (call) => {
    const member = memberAskedFor(call);
    // Friends follow each other: of those who follow the member, only the ones followed back
    // remain.
    const friends = fansOf(call.world, member).filter(({ id }) => member.follows.has(id));
    // Takes `data` out of the page, so the answer is a bare array without the rest of the page.
    // Without `auth` the message is an empty text.
    return pageOfMembers(call, friends).data.map((user) => ({
      user,
      auth_message: Object.values(user.auth ?? {}).join(' '),
    }));
  },

  'GET /user/personal-auth': (call) => ({ show: memberAskedFor(call).badge }),
  'GET /user/enterprise-auth': (call) => ({ show: flag(ENTERPRISE_IDS.includes(memberAskedFor(call).id)) }),

  'GET /report/reasons': () => REPORT_REASONS,

  'POST /report/create': ({ input, world }) => {
    findMember(world, input.number('relation_id'));
    if (!REPORT_REASONS.some(({ id }) => id === input.number('reason_id'))) refuse('请选择举报原因');
    // `every` is true for an empty list, so a report without screenshots passes, while one unknown
    // picture is enough to refuse it. The report itself is not stored.
    if (!input.ids('image_id_list').every((id) => world.media.has(id))) refuse('截图不存在');
  },
};
