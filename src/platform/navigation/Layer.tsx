import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export interface LayerProps {
  shown: boolean;
  children: ReactNode;
}

/** Fills its parent. Hidden, it stays laid out, so that its lists keep their rows and their position. */
export function Layer({ shown, children }: LayerProps) {
  return (
    <View aria-hidden={!shown} collapsable={false} style={shown ? styles.shown : styles.hidden}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  shown: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  hidden: { ...StyleSheet.absoluteFill, pointerEvents: 'none', opacity: 0 },
});
