import { useEffect, useEffectEvent, useRef } from 'react';

import type { ListProps } from '@/platform/List';

import { AT_TOP, type Place } from './inPlace';

/**
 * Lets a loader learn where the list stands that draws its rows. Takes the first row in sight and gives the list's
 * `onScroll`, since the list itself takes a header that grows unscrolled for a scroll.
 */
export function usePlace(
  followPlace: ((place: () => Place) => void) | undefined,
  firstRow: () => number | undefined,
  onScroll?: ListProps<unknown>['onScroll'],
): ListProps<unknown>['onScroll'] {
  const offset = useRef(0);
  const place = useEffectEvent(() => ({ row: Math.max(0, firstRow() ?? 0), isAtTop: offset.current <= 0 }));
  useEffect(() => {
    followPlace?.(() => place());
    return () => followPlace?.(() => AT_TOP);
  }, [followPlace]);

  return (event) => {
    offset.current = event.nativeEvent.contentOffset.y;
    onScroll?.(event);
  };
}
