/*
 * Lists circles, shows one circle's newest members, and lets the caller join or leave. A listing
 * picks a Choice by the request's `type`, filters the world's circles with it and turns the result
 * into records. Membership lives in each circle's `members`, which the listings and the status
 * route read and the add and remove routes change.
 */
import { refuse, type Handlers, type Call } from '../frame/handlers';
import { circleRecord, circleSummary, newestMembers } from '../records/circle';
import { flag } from '../records/user';
import { circleIds } from '../seed/ids';
import { circlesWhere, findCircle, join, type Circle } from '../world/circles';
import type { Member } from '../world/members';

type Choice = (circle: Circle, me: Member) => boolean;

/**
 * Stands in for a `type` without an entry in LISTS, so `type` 0 lists every circle.
 */
const any: Choice = () => true;
const joined: Choice = (circle, me) => circle.members.has(me.id);
const group: Choice = (circle) => circle.kind === 'group';
const department: Choice = (circle) => circle.kind === 'department';

/** By the `type` of `circle-list`. */
const LISTS: Record<number, Choice> = {
  1: joined,
  2: group,
  3: (circle) => circle.kind === 'exam',
  4: department,
  // Both tests must hold: a department that the caller has not joined is left out, and so is a
  // joined group.
  5: (circle, me) => department(circle, me) && joined(circle, me),
};

const chosen = ({ world, me }: Call, choice: Choice) => circlesWhere(world, (circle) => choice(circle, me));

const records = (call: Call, list: Circle[]) => list.map((circle) => circleRecord(call, circle));

export const circleAskedFor = ({ input, world }: Call, key = 'check_type') =>
  findCircle(world, input.number(key));

export const circles: Handlers = {
  'GET /circle-list': (call) => records(call, chosen(call, LISTS[call.input.number('type')] ?? any)),

  'GET /school-sign-in/new-three': (call) => {
    const circle = circleAskedFor(call);
    return { user_count: circleSummary(circle).user_count, user_list: newestMembers(call, circle) };
  },

  'GET /check-info/user-status': (call) => ({
    status: flag(joined(circleAskedFor(call, 'check_info_id'), call.me)),
  }),

  'POST /check-info/user-add': ({ input, me, world }) => {
    // Either key may carry the ids; both lists are taken together.
    const ids = [...input.ids('check_info_id'), ...input.ids('check_info_ids')];
    // Comes before any join, so one closed circle in the request keeps the caller out of the
    // others too.
    if (ids.includes(circleIds.closed)) refuse('该小组暂不接受新成员');
    // The map looks up every circle before the loop joins the first.
    for (const circle of ids.map((id) => findCircle(world, id))) join(circle, me);
  },

  'POST /check-info/user-remove': ({ input, me, world }) => {
    for (const id of input.ids('id_list')) findCircle(world, id).members.delete(me.id);
  },
};
