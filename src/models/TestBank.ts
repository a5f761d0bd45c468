import { record } from './record';

/** One way into a bank's questions: by system, by year and the like. */
export interface DirectoryGroup {
  readonly name: string;
  /** One line, or two parted by "\n". */
  readonly subject: string;
  /** What `testContents` takes. */
  readonly type: number;
}

/** A question bank: the subject that a member practises. Its `id` is empty while none is chosen. */
export class TestBank extends record((from) => ({
  id: from.id('id'),
  name: from.text('name'),
  /** The tip under the name. */
  subject: from.text('subject'),
  wrongBookName: from.text('wrong_book'),
  topicType: from.id('topicType'),
  circle_id: from.id('circle_id'),
  children: from.each<DirectoryGroup>('children', (group) => ({
    name: group.text('name'),
    subject: group.text('subject'),
    type: group.count('type'),
  })),
  show: from.flag('show'),
})) {
  static parseJson = (json: unknown) => new TestBank(json);
}
