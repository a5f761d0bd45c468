/*
 * Signs members in, by the host's code, by phone or by switching within a family of accounts, and
 * opens sub-accounts. Each way first settles on one member and then hands that member to
 * `sessionRecord`. A family is one parent and the members whose `parentId` points at it; the
 * switch and both sub-account routes start from `familyOf`.
 */
import { accountKeys, accounts, appleIdOf, wechatCodeOf, type AccountKey } from '../../accounts';
import { refuse, withoutToken, type Handlers, type Call } from '../frame/handlers';
import { sessionRecord, userRecord } from '../records/user';
import { avatars } from '../seed/media';
import {
  addMember,
  findMember,
  membersWhere,
  redeemSms,
  sendSms,
  tokenOf,
  type Member,
} from '../world/members';
import type { World } from '../world/world';

const SWITCH_ACCOUNT = 1;

/**
 * Gives the same family whether a parent or a son asks: a son is first led to the parent, and the
 * sons are then collected from there.
 */
function familyOf(world: World, member: Member) {
  const parent = member.parentId ? findMember(world, member.parentId) : member;
  return { parent, sons: membersWhere(world, (other) => other.parentId === parent.id) };
}

function relativeAskedFor({ input, me, world }: Call) {
  const { parent, sons } = familyOf(world, me);
  // Without a `user_id`, or with 0, the switch goes to the parent.
  const id = input.number('user_id') || parent.id;
  // Only the caller's own family is searched, so the id of any other member is refused just like
  // an unknown one.
  return [parent, ...sons].find((relative) => relative.id === id) ?? refuse('无权切换到该账号');
}

function memberNamedByHost({ input, world }: Call) {
  const isNamed = (key: AccountKey) =>
    input.text('code') === wechatCodeOf(key) || input.text('open_id') === appleIdOf(key);
  // One match is enough, the WeChat code or the Apple id, and the first account that fits wins.
  const key = accountKeys.find(isNamed) ?? refuse('授权已失效，请重新登录');
  return findMember(world, accounts[key].id);
}

/** A known number signs its owner in. A new one is bound to a member who has none, or opens an account. */
function logInByPhone({ input, me, world }: Call) {
  const mobile = input.text('phone');
  // Comes before any lookup or change. The result is not used, so a bad code can stop the login
  // only by an exception from here.
  redeemSms(world, mobile, input.text('code'));

  // Sons carry their parent's number, so without the `parentId` condition the number could sign in
  // a son instead of the parent.
  const [owner] = membersWhere(world, (member) => member.mobile === mobile && !member.parentId);
  if (owner) return sessionRecord(world, owner);

  // The anonymous account is shared by all guests and must not get a number, and a member who has
  // one keeps it; both cases open a new account. Only a signed-in member without a number is
  // bound.
  const member = me.mobile || me.id === accounts.anonymous.id ? addMember(world, {}) : me;
  member.mobile = mobile;
  return sessionRecord(world, member);
}

export const sessions: Handlers = {
  'POST /app/create-user': withoutToken(() => ({ token: tokenOf(accounts.anonymous) })),

  'POST /login': withoutToken((call) => {
    const isSwitch = call.input.number('type') === SWITCH_ACCOUNT;
    return sessionRecord(call.world, isSwitch ? relativeAskedFor(call) : memberNamedByHost(call));
  }),

  'POST /app/send-ver-code': ({ input, world }) => sendSms(world, input.text('phone')),
  'POST /app/phone-login': logInByPhone,
  'POST /app/only-phone-login': logInByPhone,

  'GET /users/son-accounts': (call) => {
    const { parent, sons } = familyOf(call.world, call.me);
    return { parent: userRecord(call, parent), sons: sons.map((son) => userRecord(call, son)) };
  },

  'POST /users/son-accounts': (call) => {
    const { parent, sons } = familyOf(call.world, call.me);
    if (!parent.mayHaveSubAccounts) refuse('当前账号不能创建子账号');
    // The number in the nickname is the count of sons plus one, so after two sons comes 子账号3. A
    // son who calls this gets a sibling, as the new account hangs on the parent.
    const son = addMember(call.world, {
      nickname: `${parent.nickname}的子账号${sons.length + 1}`,
      avatar: avatars.none,
      mobile: parent.mobile,
      parentId: parent.id,
    });
    return userRecord(call, son);
  },
};
