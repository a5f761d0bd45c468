import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect } from 'react';

import { useBlocksSwipeBack } from './backKey';

/** Turns off the iPhone's swipe back while the page takes the back key: the swipe would close it unasked. */
export function SwipeBackSwitch({ pageKey }: { pageKey: string }) {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const isBlocked = useBlocksSwipeBack(pageKey);
  useEffect(() => {
    if (!isBlocked) return undefined;
    navigation.setOptions({ gestureEnabled: false });
    return () => navigation.setOptions({ gestureEnabled: true });
  }, [navigation, isBlocked]);
  return null;
}
