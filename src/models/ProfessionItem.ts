import type { Id } from '@/base/fields';

import { record } from './record';

export const STUDENT_PROFESSION_ID = '4';

/** A profession that a member can have certified. */
export class ProfessionItem extends record((from) => ({
  /** Text, but for the profession of a history entry, which keeps the entry's own id. */
  id: from.text('id') as Id,
  name: from.text('name'),
  icon: from.text('image_url'),
})) {
  static parseJson = (json: unknown) => new ProfessionItem(json);
}
