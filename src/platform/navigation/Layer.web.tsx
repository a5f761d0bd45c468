/*
 * Fills the parent with a view and hides it through a wrapping `div` that has no box of its own.
 */
import type { CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';

import type { LayerProps } from './Layer';

export function Layer({ shown, touches, children }: LayerProps) {
  return (
    <div style={shown ? visible : hidden}>
      <View {...touches} style={styles.layer}>
        {children}
      </View>
    </div>
  );
}

const visible: CSSProperties = { display: 'contents' };
/**
 * `visibility` is inherited even through `display: contents`, so the children vanish but keep
 * their layout.
 */
const hidden: CSSProperties = { display: 'contents', visibility: 'hidden' };

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
