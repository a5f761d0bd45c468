import { use } from 'react';
import { initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';

const NONE = { top: 0, right: 0, bottom: 0, left: 0 };

/** What the status bar, the notch and the home indicator take of each edge, in the phone's own units. */
export const useSafeArea = () => use(SafeAreaInsetsContext) ?? initialWindowMetrics?.insets ?? NONE;
