import { type Announced, postChanged } from '@/models/postEvents';

/**
 * Keeps up with what is announced of a record while a request about it is under way, so that the answer is
 * applied to the newest copy and undoes no other change.
 */
export function followChanges<T extends Announced>(record: T) {
  let newest = record;
  const isSame = (other: Announced): other is T =>
    other.constructor === record.constructor && other.id === record.id;
  const stop = postChanged.hear((other) => {
    if (isSame(other)) newest = other;
  });
  return { newest: () => newest, stop };
}
