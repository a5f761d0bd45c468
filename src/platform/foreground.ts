import { useEffect, useEffectEvent } from 'react';
import { AppState, type AppStateStatus } from 'react-native';

import { useIsShown, useShow } from './navigation';
import { playedAppState } from './playedAppState';

interface Handlers {
  onLeave?: () => unknown;
  onReturn?: () => unknown;
}

/**
 * Tells a page in front that the app has gone to the background or has come back, which `useHide` and `useShow`
 * do not. An app that is only inactive, as under the iPhone's control centre, has not left.
 */
export function useForeground({ onLeave, onReturn }: Handlers) {
  const isShown = useIsShown();
  const tell = useEffectEvent((isAway: boolean) => (isAway ? onLeave : onReturn)?.());

  useEffect(() => {
    if (!isShown) return undefined;
    let isAway = AppState.currentState === 'background';
    function follow(state: AppStateStatus) {
      if (state !== (isAway ? 'active' : 'background')) return;
      isAway = !isAway;
      tell(isAway);
    }
    const subscription = AppState.addEventListener('change', follow);
    const stopHearing = playedAppState.hear(follow);
    return () => {
      subscription.remove();
      stopHearing();
    };
  }, [isShown]);
}

/** Like `useShow`, and also when the app comes back from the background with this page in front. */
export function useShowOrReturn(handler: () => unknown) {
  useShow(handler);
  useForeground({ onReturn: handler });
}
