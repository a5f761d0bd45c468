import { useEffect, useEffectEvent } from 'react';

/** Calls the newest `handler` each time `isTrue` turns true, and at the first render if it already is. */
export function useWhen(isTrue: boolean, handler: () => unknown) {
  const newest = useEffectEvent(handler);
  useEffect(() => {
    if (isTrue) newest();
  }, [isTrue]);
}
