import { useRef } from 'react';

import { useShow } from '@/platform/navigation';

/**
 * Lets one move leave the page, and the next only once the page has come back. A second tap would otherwise
 * stack a level of options that has no page, or close pages that are not the picker's.
 */
export function useOneMove() {
  const hasMoved = useRef(false);
  useShow(() => {
    hasMoved.current = false;
  });

  return (move: () => void) => {
    if (hasMoved.current) return;
    hasMoved.current = true;
    move();
  };
}
