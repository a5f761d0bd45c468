import { useSyncExternalStore } from 'react';

import { defineEvent, type Undo } from './events';

export interface Observed<T> {
  get: () => T;
  set: (value: T) => void;
  subscribe: (listener: () => void) => Undo;
}

/** A value outside React that components can follow, also across the roots of the hosted screens. */
export function observed<T>(initial: T): Observed<T> {
  const changed = defineEvent('changed');
  let value = initial;
  return {
    get: () => value,
    set(next) {
      if (Object.is(next, value)) return;
      value = next;
      changed.tell();
    },
    subscribe: (listener) => changed.hear(listener),
  };
}

export const useObserved = <T>(source: Omit<Observed<T>, 'set'>) =>
  useSyncExternalStore(source.subscribe, source.get);
