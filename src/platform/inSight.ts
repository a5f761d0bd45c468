import { createContext, type RefObject, use, useEffect, useEffectEvent } from 'react';
import { Dimensions, type View } from 'react-native';

import { measureOnScreen } from './measure';
import { useIsShown } from './navigation';

/** False in the pages that a pager has turned aside: a phone measures those as if they were in front. */
export const InFrontContext = createContext(true);

async function isOnScreen(view: View | null) {
  const { y, height } = await measureOnScreen(view);
  return y + height > 0 && y < Dimensions.get('window').height;
}

/** Calls `onTick` at this interval, but only while the member can see the view. It needs `collapsable={false}`. */
export function useTicksInSight(
  view: RefObject<View | null>,
  everyMs: number | undefined,
  onTick: () => void,
) {
  const isShown = useIsShown();
  const isInFront = use(InFrontContext);
  const tick = useEffectEvent(onTick);

  useEffect(() => {
    if (!everyMs || !isShown || !isInFront) return undefined;
    let isRunning = true;
    const timer = setInterval(async () => {
      if ((await isOnScreen(view.current)) && isRunning) tick();
    }, everyMs);
    return () => {
      isRunning = false;
      clearInterval(timer);
    };
  }, [view, everyMs, isShown, isInFront]);
}
