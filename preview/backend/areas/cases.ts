/*
 * Answers the requests about medical cases: lists by department, cases by followed authors, and
 * the departments a member has chosen. The choices live in state tied to the world, and a member
 * without an entry gets an empty list.
 */
import { accounts } from '../../accounts';
import type { Handlers, Call } from '../frame/handlers';
import { readInput } from '../frame/input';
import { defineState } from '../frame/state';
import { circleRecord } from '../records/circle';
import { pageOfPosts, pageOfPostsWhere } from '../records/post';
import { circleIds } from '../seed/ids';
import { findCircle } from '../world/circles';
import { postsWhere, PostType, type Post } from '../world/posts';

/** The departments that each member has chosen for the case discussion. */
const choicesOf = defineState(
  () => new Map<number, number[]>([[accounts.certified.id, [circleIds.cardiology, circleIds.respiratory]]]),
);

/**
 * Keeps the condition on the type in one place, so that callers state only what else a case must
 * fulfil.
 */
const casesWhere = ({ world }: Call, fits: (post: Post) => boolean) =>
  postsWhere(world, (post) => post.type === PostType.case && fits(post));

/** A case belongs to its circle, and to every department that its author has named. */
const departmentsOf = (post: Post) => [post.circleId, ...readInput(post.more).ids('department_relation')];

/**
 * Also serves the case list of a circle's home, where the department comes from `check_type` and
 * not from the circle asked for.
 */
export const casesOfDepartment = (call: Call) =>
  casesWhere(call, (post) => departmentsOf(post).includes(call.input.number('check_type')));

export const cases: Handlers = {
  'GET /posts/home-list': (call) => {
    const wanted = call.input.ids('check_type_list');
    // No chosen department means no restriction. Otherwise one shared department is enough: a post
    // of departments 1 and 2 fits a wish for 2 and 3.
    const isWanted = (post: Post) =>
      wanted.length === 0 || departmentsOf(post).some((id) => wanted.includes(id));
    // The type comes from the request, so unlike `casesWhere` this can list other posts than
    // cases.
    return pageOfPostsWhere(call, (post) => post.type === call.input.number('type') && isWanted(post));
  },

  'GET /case/user-followed': (call) =>
    pageOfPosts(
      call,
      casesWhere(call, (post) => call.me.follows.has(post.authorId)),
    ),

  'GET /case/circles': (call) =>
    (choicesOf(call.world).get(call.me.id) ?? []).map((id) => circleRecord(call, findCircle(call.world, id))),

  'POST /case/store-circles': ({ input, me, world }) => {
    // The list replaces the member's earlier choice and is not added to it.
    choicesOf(world).set(
      me.id,
      input.ids('list').map((id) => findCircle(world, id).id),
    );
  },
};
