import { useEffect } from 'react';
import { StatusBar } from 'react-native';

import { useIsShown } from './navigation';

/** For white pages, which nearly all are. Android's own choice would be white on white. */
export const darkenStatusBar = () => StatusBar.setBarStyle('dark-content');

/** Counted, because the picture viewer can close above a page that is dark itself. */
let darkTopsInView = 0;

/** For what is dark up to the top: the status bar's clock and signs are white while its page is in view. */
export function useLightStatusBar() {
  const isShown = useIsShown();
  useEffect(() => (isShown ? lightenStatusBar() : undefined), [isShown]);
}

function lightenStatusBar() {
  darkTopsInView++;
  StatusBar.setBarStyle('light-content');
  return () => {
    darkTopsInView--;
    if (darkTopsInView === 0) darkenStatusBar();
  };
}
