import { Media } from './Media';
import { record } from './record';

/** The circle that a topic or a disease belongs to: enough to show it and to go there. */
export class CircleInfo extends record((from) => ({
  id: from.text('id'),
  title: from.text('title'),
  logo: Media.parseJson(from.raw('logo')),
  /** The label of the button that leads there. */
  text: from.text('text'),
  /** The address of its home page. */
  page: from.text('page'),
})) {
  static parseJson = (json: unknown) => new CircleInfo(json);
}
