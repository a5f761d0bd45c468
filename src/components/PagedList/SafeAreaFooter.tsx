import { View } from 'react-native';

import { useSafeArea } from '@/platform/safeArea';

/** Ends a list without words, and keeps its last row above the home indicator and Android's navigation keys. */
export function SafeAreaFooter() {
  return <View style={{ height: useSafeArea().bottom }} />;
}
