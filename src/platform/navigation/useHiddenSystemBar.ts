import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

/** Hides Android's navigation bar and the iPhone's home indicator, which would lie over a full screen's controls. */
export function useHiddenSystemBar(isHidden: boolean) {
  const navigation = use(NavigationContext);
  useEffect(() => {
    if (!isHidden) return undefined;
    const hide = (hidden: boolean) =>
      navigation?.setOptions({ navigationBarHidden: hidden, autoHideHomeIndicator: hidden });
    hide(true);
    return () => hide(false);
  }, [navigation, isHidden]);
}
