import { record } from './record';

/** An icon with a caption that opens a page: a cell of the home page's grid, a category of questions. */
export class GridEntry extends record((from) => ({
  title: from.text('title'),
  icon: from.text('icon'),
  /** A small badge for its corner; mostly empty. */
  miniIcon: from.text('mini_icon'),
  page: from.text('page'),
})) {
  static parseJson = (json: unknown) => new GridEntry(json);
}
