/*
 * Serves the lists of circles, the creation and editing of groups, their administrators and
 * members, and their notices. Handlers read the circle or member from the request, choose circles
 * or posts from `call.world`, and turn them into records, mostly through `groupRecord`. Changes
 * are made on the circle objects held in the world, so the next request sees them. The steps after
 * a check rely on `refuse` not returning.
 */
import { refuse, type Handlers, type Call } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { circleRecord, circleSummary } from '../records/circle';
import { pageOfPosts, postRecord } from '../records/post';
import { userRecord, userRecordOf } from '../records/user';
import { GROUP_TYPES, PITCHES } from '../seed/groups';
import { circlesWhere, findCircle, join, requireManager, type Circle } from '../world/circles';
import { findMember, type Member } from '../world/members';
import { orders } from '../world/orders';
import { postsWhere, PostType } from '../world/posts';
import { circleAskedFor } from './circles';
import { memberAskedFor } from './members';

/** The `tab` of `circle/index-list` for somebody who publishes a case. */
const CASE_TAB = 3;
const RECOMMENDED_GROUPS = 6;
/**
 * Taken from circles of every kind, while the recommended ones are of kind `group` only.
 */
const HOT_GROUPS = 12;
/** The `type` of `circle/posts`. */
const BY_LAST_REPLY = 1;

/**
 * These numbers go out as `role`, `user_role` and `is_check_info_admin`, so they are part of the
 * answers and not only internal names.
 */
const Role = { member: 0, admin: 1, leader: 2 };

/**
 * The creator is tested first and stays leader even when also listed in `adminIds`. Somebody
 * outside the circle gets 0 as well, so a role of 0 does not prove membership.
 */
function roleIn(circle: Circle, { id }: Member) {
  if (circle.creatorId === id) return Role.leader;
  return circle.adminIds.has(id) ? Role.admin : Role.member;
}

/** A group in a list. `user_role` is the role of the member whose groups were asked for. */
export function groupRecord(call: Call, circle: Circle, member = call.me) {
  // A circle without a pitch gets no tags, an empty reason and 0 documents. The `answer_count`
  // below is derived from `otherMembers`: 100 of them give floor(100 / 23) = 4, and a new group
  // with 0 gives 0.
  const { tags = [], reason = '', documents = 0 } = PITCHES[circle.id] ?? {};
  return {
    ...circleRecord(call, circle),
    tags: tags.map((name) => ({ name })),
    recommend_reason: reason,
    answer_count: Math.floor(circle.otherMembers / 23),
    datum_count: documents,
    role: roleIn(circle, call.me),
    user_role: roleIn(circle, member),
  };
}

/**
 * The member is looked up once and passed on to both the filter and the record. When A asks for
 * the groups of B, `user_role` is the role of B and `role` is still that of A.
 */
function groupsOfMember(call: Call, fits: (circle: Circle, member: Member) => boolean) {
  const member = memberAskedFor(call);
  return circlesWhere(call.world, (circle) => fits(circle, member)).map((circle) =>
    groupRecord(call, circle, member),
  );
}

const groupAskedFor = (call: Call) => circleAskedFor(call, 'check_info_id');

/**
 * Follows the insertion order of the circle's map. `otherMembers` is a mere number and adds nobody
 * here.
 */
const membersOf = ({ world }: Call, circle: Circle) =>
  [...circle.members.keys()].map((id) => findMember(world, id));

/**
 * `is_check_info_admin` carries a role from 0 to 2, not a yes or no.
 */
const pageOfGroupMembers = (call: Call, circle: Circle, members: Member[]) =>
  pageOf(members, call.input, (member) => ({
    ...userRecord(call, member),
    check_in_days: circle.members.get(member.id)?.days,
    is_check_info_admin: roleIn(circle, member),
  }));

/**
 * Keeps the order of `postsWhere`, on which `newest-notice` depends when it takes the first one.
 */
function noticesOf(call: Call) {
  const { id } = groupAskedFor(call);
  return postsWhere(call.world, (post) => post.type === PostType.notice && post.circleId === id);
}

/**
 * Returns just the three editable fields, so an update cannot touch the creator or the members. An
 * empty title is refused because of `||`, and an unknown picture because of `??`.
 */
function readForm({ input, world }: Call) {
  const type = GROUP_TYPES.find(({ id }) => id === input.number('group_type')) ?? refuse('小组类型不存在');
  return {
    title: input.text('title') || refuse('请输入小组名称'),
    logo: world.media.get(input.number('logo_id')) ?? refuse('头像不存在'),
    groupTypeId: type.id,
  };
}

/**
 * `change` is the name of the Set method to call. Only the creator passes, so being an
 * administrator is not enough, and the person must be in the circle for removal too.
 */
function changeAdmins(call: Call, change: 'add' | 'delete') {
  const circle = groupAskedFor(call);
  const id = call.input.number('admin_id');
  if (circle.creatorId !== call.me.id) refuse('只有组长可以设置管理员', 403);
  if (!circle.members.has(id)) refuse('该用户不在小组中');
  circle.adminIds[change](id);
}

export const groups: Handlers = {
  'GET /circle/recommend': (call) =>
    circlesWhere(call.world, ({ kind }) => kind === 'group')
      .slice(0, RECOMMENDED_GROUPS)
      .map((circle) => groupRecord(call, circle)),

  'GET /circle/hot': (call) =>
    [...call.world.circles.values()]
      .toSorted((one, other) => circleSummary(other).user_count - circleSummary(one).user_count)
      .slice(0, HOT_GROUPS)
      .map((circle) => groupRecord(call, circle)),

  'GET /circle/index-list': (call) => {
    const forCase = call.input.number('tab') === CASE_TAB;
    // Tab 3 leaves only departments; any other tab lets circles of all kinds through.
    const list = circlesWhere(call.world, ({ kind }) => !forCase || kind === 'department');
    return pageOf(list, call.input, (circle) => groupRecord(call, circle));
  },

  'GET /user/check-info': (call) => groupsOfMember(call, (circle, { id }) => circle.members.has(id)),

  'GET /circle/user-admin': (call) =>
    groupsOfMember(call, (circle, member) => roleIn(circle, member) !== Role.member),

  'GET /circle/posts': (call) => {
    const { input, me, world } = call;
    // Gathers the posts of all circles the caller belongs to. A post whose circle is not found
    // gives undefined here and drops out.
    const posts = postsWhere(
      world,
      (post) => post.type !== PostType.notice && world.circles.get(post.circleId)?.members.has(me.id),
    );
    return pageOfPosts(call, input.number('type') === BY_LAST_REPLY ? orders.lastReply(posts, world) : posts);
  },

  'GET /circle/types': () => GROUP_TYPES,

  'POST /circle/create': (call) => {
    const { me, world } = call;
    if (!me.profession) refuse('完成认证后才能创建小组', 403);
    // The form is spread first, so a refused form stops the creation before an id is drawn.
    const circle: Circle = {
      ...readForm(call),
      id: world.nextId(),
      kind: 'group',
      color: '#2AB8C3',
      creatorId: me.id,
      adminIds: new Set(),
      members: new Map(),
      otherMembers: 0,
    };
    // `creatorId` alone makes the caller leader, but `user/check-info` lists a group by its
    // `members`, which start empty.
    join(circle, me);
    world.circles.set(circle.id, circle);
    return groupRecord(call, circle);
  },

  'POST /circle/update': (call) => {
    const circle = findCircle(call.world, call.input.number('id'));
    requireManager(circle, call.me);
    // `readForm` finishes before anything is assigned, so a refused form leaves the circle as it
    // was. The object is already in the world and need not be stored again.
    Object.assign(circle, readForm(call));
  },

  'GET /circle/admin': (call) => ({
    admin: [...groupAskedFor(call).adminIds].map((id) => userRecordOf(call, id)),
  }),
  'POST /circle/attach-admin': (call) => changeAdmins(call, 'add'),
  'POST /circle/detach-admin': (call) => changeAdmins(call, 'delete'),

  'GET /circle/members': (call) => {
    const circle = groupAskedFor(call);
    return pageOfGroupMembers(call, circle, membersOf(call, circle));
  },

  'POST /circle/search-members': (call) => {
    const circle = groupAskedFor(call);
    // An empty name is part of every nickname, so it finds all members.
    const found = membersOf(call, circle).filter(({ nickname }) =>
      nickname.includes(call.input.text('name')),
    );
    return pageOfGroupMembers(call, circle, found);
  },

  'GET /check-info/notice-list': (call) => pageOfPosts(call, noticesOf(call)),

  'GET /check-info/newest-notice': (call) => {
    const [newest] = noticesOf(call);
    // Without notices the answer is undefined rather than a record.
    return newest && postRecord(call, newest);
  },
};
