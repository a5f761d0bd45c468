import { Media } from './Media';
import { record } from './record';
import { User } from './User';

const DEPARTMENT = 3;

/** One of a circle's guide or menu entries. */
export class CircleEntry extends record((from) => ({
  title: from.text('title'),
  /** A second line under the title. */
  subject: from.text('subject'),
  icon: Media.parseJson(from.raw('icon')),
  page: from.text('page'),
  /** 0 leads to `page`, 1 is only shown, 2 shows the poster at `url`. */
  type: from.count('type'),
  url: from.text('url'),
})) {
  static parseJson = (json: unknown) => new CircleEntry(json);
}

/** How the home of a circle or a station looks, and what it offers. */
export class CircleConfig extends record((from) => ({
  id: from.text('id'),
  title: from.text('title'),
  shareTitle: from.text('share_title') || from.text('title'),
  shareImage: from.text('share_image'),
  logo: Media.parseJson(from.raw('logo')),
  /** The picture behind the header. */
  bg: Media.parseJson(from.raw('bg')),
  /** The picture behind the countdown. */
  timeImage: Media.parseJson(from.at('extend').raw('time_img')),
  /** Without one, the circle home has no add button. */
  cardColor: from.text('card_color'),
  items: from.list('items', CircleEntry.parseJson),

  creator: from.maybe('user', User.parseJson),
  /** Goes back to the server as `university_id`. */
  creatorId: from.text('creator_id') || '0',
  circleType: from.count('circle_type'),
  isDepartment: from.count('circle_type') === DEPARTMENT,
  groupTypeId: from.at('group_type_info').text('id'),
  tagIds: from.each('tags', (tag) => tag.count('id')),
  newQuestionCount: from.count('new_message'),
})) {
  static parseJson = (json: unknown) => new CircleConfig(json);
}
