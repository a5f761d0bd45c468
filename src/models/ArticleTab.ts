import { record } from './record';

/** A tab of the must-read articles. */
export class ArticleTab extends record((from) => ({
  title: from.text('name'),
  subhead: from.text('new_message'),
  /** The tab's id. */
  type: from.text('id'),
  /** "1" for the tab that the server suggests. */
  default: from.text('default'),
})) {
  static parseJson = (json: unknown) => new ArticleTab(json);
}
