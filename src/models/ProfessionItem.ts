import { record } from './record';

export const STUDENT_PROFESSION_ID = '4';

/** A profession that a member can have certified. */
export class ProfessionItem extends record((from) => ({
  id: from.text('id'),
  name: from.text('name'),
  icon: from.text('image_url'),
})) {
  static parseJson = (json: unknown) => new ProfessionItem(json);
}
