import { StyleSheet, View } from 'react-native';

import { registry } from '../navigation/registry';

/** The app's failure view, laid over a frame whose page did not load. */
export function LoadFailed({ onRetry }: { onRetry: () => void }) {
  const { Failed } = registry().views;
  return (
    <View style={StyleSheet.absoluteFill}>
      <Failed onRetry={onRetry} />
    </View>
  );
}
