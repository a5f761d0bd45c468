import { record } from './record';

/** One entry of a list of tabs that the server decides on. */
export class TabConfig extends record((from) => ({
  title: from.text('message'),
  /** A second line for the tab. */
  subhead: from.text('new_message'),
  /** Sent back with the requests for the tab's content. */
  type: from.text('type'),
  /** "1" marks the tab that the server would choose first. */
  default: from.text('default'),
})) {
  static parseJson = (json: unknown) => new TabConfig(json);

  /** An entry is never sent back whole. */
  toJson() {
    return {};
  }
}
