/*
 * Turns members into the plain objects that responses carry. userRecord joins a member's own facts
 * with numbers counted from the world at the moment of the call, and nests the shorter
 * profileRecord in them. Who is looking affects just two fields, mobile and is_followed.
 * sessionRecord passes the member as their own viewer, so the user in a login's answer has the
 * mobile filled in.
 */
import { fansOf, findMember, type Member, tokenOf } from '../world/members';
import { likeCount, postsWhere } from '../world/posts';
import type { World } from '../world/world';

/** For whom a record is made. Every call is one. */
export type Viewer = { world: World; me: Member };

/**
 * Goes by truthiness, so it takes objects as well as booleans: a profession gives 1, a missing one
 * gives 0.
 */
export const flag = (isOn: unknown) => (isOn ? 1 : 0);

/**
 * A member without a profession gets an empty blue_intro, and one without an avatar keeps that
 * missing value instead of an object with an empty id.
 */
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

/**
 * The mobile is an empty string for everyone but its owner, so the key is present in each record.
 * auth is left undefined for a member without a profession, in step with is_auth being 0.
 */
export function userRecord({ world, me }: Viewer, member: Member) {
  const { id, profession } = member;
  // Kept as a list because two counts come from it: with the fans 2, 3 and 5, and a member who
  // follows 3, 5 and 8, fans_count is 3 and friends_count is 2.
  const fans = fansOf(world, member);
  const posts = postsWhere(world, (post) => post.authorId === id);
  return {
    id,
    pid: member.parentId,
    allow_son_account: flag(member.mayHaveSubAccounts),
    source_type: 1,
    mobile: id === me.id ? member.mobile : '',
    is_auth: flag(profession),
    personal_auth: member.badge,
    auth: profession && {
      company_name: profession.hospital,
      department: profession.department,
      hospital_job: profession.job,
    },
    permission_roles: member.isAdmin ? [{ name: 'admin' }] : [],
    is_followed: flag(me.follows.has(id)),
    posts_count: posts.length,
    liked_count: posts.reduce((sum, post) => sum + likeCount(post), 0),
    follows_count: member.follows.size,
    fans_count: fans.length,
    friends_count: fans.filter((fan) => member.follows.has(fan.id)).length,
    profile: profileRecord(member),
  };
}

export const userRecordOf = (viewer: Viewer, memberId: number) =>
  userRecord(viewer, findMember(viewer.world, memberId));

/** All that the anonymous board shows of a member. */
export const maskedUserRecord = ({ anonymousName }: Member) => ({
  id: 0,
  profile: { nickname: anonymousName || '匿名用户' },
});

/** What a login answers. */
export const sessionRecord = (world: World, me: Member) => ({
  token: tokenOf(me),
  user: userRecord({ world, me }, me),
});
