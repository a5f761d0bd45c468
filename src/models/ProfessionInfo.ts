import { readFilledForm, answerText } from './formAnswer';
import { record } from './record';

const PRIVATE_ITEMS = new Set(['calling_id', 'phone']);

/** A member's certified identity. */
export class ProfessionInfo extends record(readFilledForm) {
  static parseJson = (json: unknown) => new ProfessionInfo(json);

  /** The answers that others may see, in the form's order. */
  get professionLine() {
    return this.formItemList
      .filter(({ id }) => !PRIVATE_ITEMS.has(id))
      .map(({ id }) => answerText(this.inputData[id]))
      .filter(Boolean);
  }
}
