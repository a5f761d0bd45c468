import { record } from './record';

/** An entry of the publish hub, or a kind of experience or question. */
export class PostsTabItem extends record((from) => ({
  /** The type of post that it leads to. */
  type: from.text('type'),
  icon: from.text('icon'),
  title: from.text('title'),
  /** The subtitle; the server may give it in pieces. */
  string: from.text('string') || from.texts('string').join(' '),
  /** The circle of a kind. */
  check_type: from.text('check_type'),
  /** The label under which a kind's own labels lie. */
  pid: from.text('pid'),
})) {
  static parseJson = (json: unknown) => new PostsTabItem(json);
}
