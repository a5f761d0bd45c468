import { record } from './record';

const nestedOption = (json: unknown): ProfessionOption => new ProfessionOption(json);

/** One node of a form item's tree of options. */
export class ProfessionOption extends record((from) => ({
  id: from.id('id'),
  name: from.text('name'),
  /** Empty in a leaf. */
  sons: from.list('sons', nestedOption),
})) {
  static parseJson = (json: unknown) => new ProfessionOption(json);
}
