import { AppState, type AppStateStatus } from 'react-native';

import type { Heard } from './events';
import { playedAppState } from './playedAppState';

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
