import { record } from './record';

/** A question about the recruitment, with its answer in plain text. */
export class RecruitProblem extends record((from) => ({
  id: from.text('id'),
  title: from.text('title'),
  content: from.text('content'),
})) {
  static parseJson = (json: unknown) => new RecruitProblem(json);
}
