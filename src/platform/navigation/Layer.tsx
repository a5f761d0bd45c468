import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Touches } from './touches';

export interface LayerProps {
  shown: boolean;
  touches?: Touches | undefined;
  children: ReactNode;
}

/** Fills its parent. Hidden, it stays laid out, so that its lists keep their rows and their position. */
export function Layer({ shown, touches, children }: LayerProps) {
  return (
    <View {...touches} aria-hidden={!shown} collapsable={false} style={shown ? styles.shown : styles.hidden}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  shown: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  hidden: { ...StyleSheet.absoluteFill, pointerEvents: 'none', opacity: 0 },
});
