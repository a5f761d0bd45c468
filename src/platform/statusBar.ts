import { useEffect } from 'react';
import { StatusBar } from 'react-native';

import { useIsShown } from './navigation';

/** For white pages, which nearly all are. Android's own choice would be white on white. */
export const darkenStatusBar = () => StatusBar.setBarStyle('dark-content');

/** For what is black up to the top: the status bar's clock and signs are white while its page is in view. */
export function useLightStatusBar() {
  const isShown = useIsShown();
  useEffect(() => {
    if (!isShown) return undefined;
    StatusBar.setBarStyle('light-content');
    return darkenStatusBar;
  }, [isShown]);
}
