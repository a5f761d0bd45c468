/*
 * Reads a member's public profile from the server's JSON into a record, and turns such a record
 * back into JSON under the server's keys. The constructor that `record` supplies runs the reader
 * below and gives its result this class, so `parseJson` has nothing else to do. The avatar and the
 * background are nested `Media` records, which `toJson` converts in turn.
 */
import { Media } from './Media';
import { record } from './record';

/**
 * Stands in only when no profile came at all: a user read from `{}` gets "99", one read from `{
 * profile: {} }` gets "".
 */
const UNDISCLOSED_GENDER = '99';

/** What everybody may see of a member. */
export class UserProfile extends record((from) => ({
  id: from.id('id'),
  userId: from.id('user_id'),
  nickName: from.text('nickname'),
  avatar: { id: from.at('avatar').id('id'), content: Media.parseJson(from.at('avatar').raw('content')) },
  background: Media.parseJson(from.raw('background_img')),
  /** "1" male, "0" female, anything else undisclosed. */
  gender: from.isMissing ? UNDISCLOSED_GENDER : from.text('gender'),
  country: from.text('country'),
  province: from.text('province'),
  city: from.text('city'),
  area: from.text('area'),
  /** The signature line. */
  intro: from.text('intro'),
  /** The highlighted line under the name. */
  blue_intro: from.text('blue_intro'),
  desc: from.text('description'),
  postLikeCount: from.count('post_like_count'),
  vip: from.text('vip_cert'),
})) {
  static parseJson = (json: unknown) => new UserProfile(json);

  /**
   * The renamed fields go back to their server keys here, such as `desc` to `description`, so that
   * `parseJson` can read the result; `vip` is not part of it.
   */
  toJson() {
    return {
      id: this.id,
      area: this.area,
      city: this.city,
      country: this.country,
      gender: this.gender,
      nickname: this.nickName,
      province: this.province,
      user_id: this.userId,
      intro: this.intro,
      blue_intro: this.blue_intro,
      description: this.desc,
      avatar: { id: this.avatar.id, content: this.avatar.content.toJson() },
      post_like_count: this.postLikeCount,
      background_img: this.background.toJson(),
    };
  }
}
