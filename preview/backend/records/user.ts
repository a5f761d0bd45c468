import { fansOf, tokenOf, type Member } from '../world/members';
import type { World } from '../world/world';

export const flag = (isOn: unknown) => (isOn ? 1 : 0);

export function profileRecord({ id, nickname, avatar, gender, intro, description, profession }: Member) {
  return {
    id,
    user_id: id,
    nickname,
    gender,
    intro,
    description,
    blue_intro: profession ? `${profession.department} ${profession.job}` : '',
    avatar: avatar && { id: avatar.id, content: avatar },
    country: '',
    province: '',
    city: '',
    area: '',
    post_like_count: 0,
  };
}

/** A member as `me` sees them. */
export function userRecord({ world, me }: { world: World; me: Member }, member: Member) {
  const { id, profession } = member;
  const fans = fansOf(world, member);
  return {
    id,
    pid: member.parentId,
    allow_son_account: flag(member.mayHaveSubAccounts),
    source_type: 1,
    mobile: id === me.id ? member.mobile : '',
    is_auth: flag(profession),
    personal_auth: 0,
    auth: profession && {
      company_name: profession.hospital,
      department: profession.department,
      hospital_job: profession.job,
    },
    permission_roles: member.isAdmin ? [{ name: 'admin' }] : [],
    is_followed: flag(me.follows.has(id)),
    follows_count: member.follows.size,
    fans_count: fans.length,
    friends_count: fans.filter((fan) => member.follows.has(fan.id)).length,
    profile: profileRecord(member),
  };
}

/** What a login answers. */
export const sessionRecord = (world: World, me: Member) => ({
  token: tokenOf(me),
  user: userRecord({ world, me }, me),
});
