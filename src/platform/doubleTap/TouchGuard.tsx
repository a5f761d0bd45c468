import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { isTouchDropped, noteTouch } from './rule';

function takesTouch({ nativeEvent, target }: GestureResponderEvent) {
  // A further finger belongs to the gesture of the first.
  if (nativeEvent.touches.length > 1) return false;
  const { timestamp: beganAt, pageX: x, pageY: y } = nativeEvent;
  noteTouch({ beganAt, x, y, isInTextBox: target.tagName === 'RN:TextInput' });
  return isTouchDropped();
}

/**
 * Becomes the responder of a dropped touch, so that no view inside it does. Android then cancels the touch for
 * the native views inside as well, such as a text box, and iOS lets no list scroll by it.
 */
export function TouchGuard({ children }: { children: ReactNode }) {
  return (
    <View
      testID="touch-guard"
      collapsable={false}
      onStartShouldSetResponderCapture={takesTouch}
      style={styles.fill}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
