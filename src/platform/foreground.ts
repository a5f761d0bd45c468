import { useEffect, useEffectEvent } from 'react';

import { appAway } from './appAway';
import { useIsShown, useShow } from './navigation';

interface Handlers {
  onLeave?: () => unknown;
  onReturn?: () => unknown;
}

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
