import { useEffect, useEffectEvent } from 'react';
import { AppState, type AppStateStatus } from 'react-native';

import type { Heard } from './events';
import { useIsShown, useShow } from './navigation';
import { playedAppState } from './playedAppState';

interface Handlers {
  onLeave?: () => unknown;
  onReturn?: () => unknown;
}

/**
 * Told `true` when the app has gone to the background, and `false` when it has come back. An app that is only inactive,
 * as under the iPhone's control centre, has not left.
 */
export const appAway: Heard<boolean> = {
  hear(listener) {
    let isAway = AppState.currentState === 'background';
    function follow(state: AppStateStatus) {
      if (state !== (isAway ? 'active' : 'background')) return;
      isAway = !isAway;
      listener(isAway);
    }
    const subscription = AppState.addEventListener('change', follow);
    const stopHearing = playedAppState.hear(follow);
    return () => {
      subscription.remove();
      stopHearing();
    };
  },
};

/** Tells a page in front that the app has gone to the background or has come back, which `useHide` and `useShow` do not. */
export function useForeground({ onLeave, onReturn }: Handlers) {
  const isShown = useIsShown();
  const tell = useEffectEvent((isAway: boolean) => (isAway ? onLeave : onReturn)?.());
  useEffect(() => (isShown ? appAway.hear((isAway) => tell(isAway)) : undefined), [isShown]);
}

/** Like `useShow`, and also when the app comes back from the background with this page in front. */
export function useShowOrReturn(handler: () => unknown) {
  useShow(handler);
  useForeground({ onReturn: handler });
}
