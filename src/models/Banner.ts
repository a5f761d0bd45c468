import { record } from './record';

/** A wide picture that leads somewhere. */
export class Banner extends record((from) => ({
  url: from.text('url'),
  /** A page's address or a web address. */
  page: from.text('page'),
})) {
  static parseJson = (json: unknown) => new Banner(json);
}
