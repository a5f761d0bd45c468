import { useRef } from 'react';

import type { Undo } from './events';
import type { Waiting } from './host';
import { useClose } from './navigation';

/** Returns `waitFor`, which holds one wait for the host: the next one abandons it, and so does closing the page. */
export function useHostWait() {
  const abandon = useRef<Undo>(undefined);
  useClose(() => abandon.current?.());

  return function waitFor<T>(ask: () => Waiting<T>) {
    abandon.current?.();
    const waiting = ask();
    abandon.current = waiting.abandon;
    return waiting;
  };
}
