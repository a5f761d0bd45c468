import { fields } from '@/base/fields';

export type OfferedCircle = ReturnType<typeof readOfferedCircle>;

/** A circle or department on a chip. */
export function readOfferedCircle(json: unknown) {
  const from = fields(json);
  return { id: from.id('id'), title: from.text('title') || from.text('name') };
}
