import { fields } from '@/base/fields';

import { Disease } from './Disease';

/** Medicines have ids of their own, and the post events tell kinds apart by class. */
export class Medicine extends Disease {}

/** An entry of the assistant, as the kind that it says it is. */
export const readEntry = (json: unknown) =>
  fields(json).flag('is_medicine') ? new Medicine(json) : new Disease(json);
