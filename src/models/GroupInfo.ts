import { Media } from './Media';
import { record } from './record';
import { User } from './User';

/** The `circle_type` of a group that a member has created. */
const MEMBERS_GROUP = 4;

/** A group's profile. */
export class GroupInfo extends record((from) => ({
  id: from.text('id'),
  name: from.text('title'),
  logo: Media.parseJson(from.raw('logo')),
  bgImg: Media.parseJson(from.raw('bg')),
  isCreateByUser: from.raw('circle_type') === MEMBERS_GROUP,
  groupCateId: from.at('group_type_info').text('id'),
  groupCateName: from.at('group_type_info').text('name'),
  /** Its creator, who is its leader. */
  user: from.maybe('user', User.parseJson),
})) {
  static parseJson = (json: unknown) => new GroupInfo(json);
}
