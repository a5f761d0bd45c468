import { SMS_CODE } from '../../accounts';
import { refuse } from '../frame/handlers';
import type { Media } from './media';
import type { World } from './world';

export type Profession = { hospital: string; department: string; job: string };

export type Member = {
  id: number;
  nickname: string;
  avatar?: Media;
  /** 0 female, 1 male, 2 undisclosed. */
  gender: number;
  intro: string;
  description: string;
  mobile: string;
  /** Only a certified member has one. */
  profession?: Profession;
  /** 0 for none, or one of the two badges on an avatar. */
  badge: number;
  isAdmin: boolean;
  /** Of a sub-account: its main account. Otherwise 0. */
  parentId: number;
  mayHaveSubAccounts: boolean;
  /** The name under which the member writes on the anonymous board. */
  anonymousName: string;
  /** The members whom this one follows. */
  follows: Set<number>;
};

export type Sms = { phone: string; code: string; used: boolean };

export const aMember = (fields: Partial<Member> & Pick<Member, 'id'>): Member => ({
  nickname: '',
  gender: 2,
  intro: '',
  description: '',
  mobile: '',
  badge: 0,
  isAdmin: false,
  parentId: 0,
  mayHaveSubAccounts: false,
  anonymousName: '',
  follows: new Set(),
  ...fields,
});

export function addMember(world: World, fields: Partial<Member>) {
  const member = aMember({ id: world.nextId(), ...fields });
  world.members.set(member.id, member);
  return member;
}

export const findMember = (world: World, id: number) => world.members.get(id) ?? refuse('用户不存在');

export const membersWhere = (world: World, fits: (member: Member) => unknown) =>
  [...world.members.values()].filter(fits);

export const fansOf = (world: World, { id }: Member) => membersWhere(world, (other) => other.follows.has(id));

/** A token names its member, so that a restart of the backend signs no seeded member out. */
export const tokenOf = ({ id }: Pick<Member, 'id'>) => `member-${id}`;

export function memberOfToken(world: World, token = '') {
  const [, id] = /^member-(\d+)$/.exec(token) ?? [];
  return world.members.get(Number(id));
}

export function sendSms(world: World, phone: string) {
  if (!/^1\d{10}$/.test(phone)) refuse('手机号格式不正确');
  world.smsCodes.push({ phone, code: SMS_CODE, used: false });
}

/** Uses up the newest code sent to this phone, or refuses. */
export function redeemSms(world: World, phone: string, code: string) {
  const sms = world.smsCodes.findLast((each) => each.phone === phone);
  if (!sms || sms.used) refuse('验证码已失效，请重新获取');
  if (sms.code !== code) refuse('验证码错误');
  sms.used = true;
}
