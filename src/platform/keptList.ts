import { asList } from '@/base/fields';

import { VE } from './storage';

/**
 * A list that outlives the app. Memory leads and every write carries the whole list, so a device that refuses one
 * loses no more than that, and the next write makes up for it. Items of a new shape need a new key.
 */
export function keptList<T>(key: string) {
  let items: readonly T[] = [];
  let reading: Promise<void> | undefined;

  return {
    /** Reads the device at the first call. The list is empty before. */
    ready: () =>
      (reading ??= VE.getStorage(key).then((stored) => {
        items = asList(stored, (item) => item as T);
      })),
    get: () => items,
    set(next: readonly T[]) {
      items = next;
      VE.setStorageSync(key, items);
    },
  };
}
