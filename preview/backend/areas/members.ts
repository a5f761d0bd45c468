/*
 * Serves profiles, following and the search for members. Most handlers find a member, collect a
 * list and hand it to `pageOfMembers`, while the changes are written straight onto the caller's
 * own member object. A profile can thus be read for anybody but saved only for the caller.
 */
import { refuse, type Handlers, type Call } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { profileRecord, userRecord, flag } from '../records/user';
import { fansOf, findMember, membersWhere, type Member } from '../world/members';

/** The member whom `user_id` names, or else the caller. */
export const memberAskedFor = ({ input, me, world }: Call) =>
  input.has('user_id') ? findMember(world, input.number('user_id')) : me;

export const pageOfMembers = (call: Call, list: Member[]) =>
  pageOf(list, call.input, (member) => userRecord(call, member));

/**
 * Somebody without a nickname is never found, not even by an empty text, which matches everybody
 * else.
 */
export const isCalled = (text: string) => (member: Member) =>
  member.nickname && member.nickname.includes(text);

function saveProfile({ input, me, world }: Call) {
  // The avatar comes first because an unknown picture is refused; at that point no other field has
  // been changed yet.
  if (input.has('media_id')) me.avatar = world.media.get(input.number('media_id')) ?? refuse('头像不存在');
  if (input.has('nickname')) me.nickname = input.text('nickname');
  // The login pages send -1, having not asked.
  if (input.has('gender') && input.number('gender') >= 0) me.gender = input.number('gender');
  // These two can be emptied, so here an empty text counts.
  if ('intro' in input.sent) me.intro = input.text('intro');
  if ('description' in input.sent) me.description = input.text('description');
  return profileRecord(me);
}

export const members: Handlers = {
  'GET /user/profile': (call) => userRecord(call, memberAskedFor(call)),
  'POST /user/profile': saveProfile,

  'POST /user/follow': ({ input, me, world }) => {
    const other = findMember(world, input.number('user_id'));
    // Compares the objects, which works as long as the lookup returns the same member object as
    // `me`.
    if (other === me) refuse('不能关注自己');
    me.follows.add(other.id);
  },

  'POST /user/un-follow': ({ input, me }) => {
    // The id is not looked up, so removing somebody who is not followed changes nothing.
    me.follows.delete(input.number('user_id'));
  },

  'GET /user/follows': (call) => {
    // Comes in the order in which the follows were added.
    const followed = [...memberAskedFor(call).follows].map((id) => findMember(call.world, id));
    return pageOfMembers(call, followed.filter(isCalled(call.input.text('name'))));
  },

  'GET /user/fans': (call) => pageOfMembers(call, fansOf(call.world, memberAskedFor(call))),

  'GET /user/search': (call) =>
    pageOfMembers(call, membersWhere(call.world, isCalled(call.input.text('nickname')))),

  'GET /users/anon-status': ({ me }) => ({ anon_status: flag(me.anonymousName) }),

  'POST /users/update-anon': ({ input, me }) => {
    // An empty name is refused before the assignment, so the earlier one stays.
    me.anonymousName = input.text('anon_name') || refuse('请输入花名');
  },
};
