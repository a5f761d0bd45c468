import { postChanged } from '@/models/postEvents';
import type { Heard } from '@/platform/events';

export interface Identified {
  id: string;
}

/**
 * Keeps up with what is announced of a record while a request about it is under way, so that the response is
 * applied to the newest copy and undoes no other change.
 */
export function followChanges<T extends Identified>(record: T, changed: Heard<Identified> = postChanged) {
  let newest = record;
  const isSame = (other: Identified): other is T =>
    other.constructor === record.constructor && other.id === record.id;
  const stop = changed.hear((other) => {
    if (isSame(other)) newest = other;
  });
  return { newest: () => newest, stop };
}
