import { record } from './record';

/** A question bank: the subject that a member practises. Its `id` is empty while none is chosen. */
export class TestBank extends record((from) => ({
  id: from.id('id'),
  name: from.text('name'),
  /** The tip under the name. */
  subject: from.text('subject'),
  wrongBookName: from.text('wrong_book'),
  topicType: from.id('topicType'),
  circle_id: from.id('circle_id'),
  /** Its directory groups, as the server sent them. */
  children: from.list('children', (json) => json),
  show: from.flag('show'),
})) {
  static parseJson = (json: unknown) => new TestBank(json);
}
