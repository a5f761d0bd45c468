/*
 * Lays a shaded mask with a clear square over the camera, and lets a line sweep up and down in the
 * square. The shade is made of four views around an unpainted one. The mask lets touches through
 * to what lies beneath.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { moveEvenlyTo } from '@/platform/motion';
import { px } from '@/platform/size';
import { Text } from '@/ui/Text';

/**
 * Serves as the window's width and height and as the end of the line's way, so the two stay in
 * step.
 */
const SIDE = 200;
const PASS_MS = 1500;
/**
 * The line is 2 high, so at -2 it lies just above the window.
 */
const LINE_START = -2;

/** Darkens the camera's picture around the square in which a code is to be held. */
export function ScanWindow() {
  return (
    <View style={styles.mask}>
      <View style={styles.above} />
      <View style={styles.row}>
        <View style={styles.beside} />
        <View style={styles.window}>
          <ScanLine />
        </View>
        <View style={styles.beside} />
      </View>
      <View style={styles.below}>
        <Text variant="small" color="white">
          将二维码放入框内，即可自动扫描
        </Text>
      </View>
    </View>
  );
}

function ScanLine() {
  // The initialiser runs once, so the value survives later renders and the running animation keeps
  // its target.
  const [top] = useState(() => new Animated.Value(LINE_START));
  useEffect(() => {
    // Down to 200 in 1500 ms, up to -1 in as many, then at once to -2, where the next round
    // begins: 3 seconds in all.
    const passes = Animated.loop(
      Animated.sequence([
        moveEvenlyTo(top, SIDE, PASS_MS),
        moveEvenlyTo(top, -1, PASS_MS),
        moveEvenlyTo(top, LINE_START, 0),
      ]),
    );
    passes.start();
    // A loop has no end of its own, so it is stopped at unmount.
    return () => passes.stop();
  }, [top]);
  return <Animated.View style={[styles.line, { transform: [{ translateY: top }] }]} />;
}

// In points, not design units: the window has the same size on every phone.
const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  above: { height: 220, backgroundColor: color.shade },
  row: { flexDirection: 'row' },
  beside: { flex: 1, backgroundColor: color.shade },
  window: { width: SIDE, height: SIDE },
  line: { height: 2, borderRadius: 1, backgroundColor: '#fcb602' },
  below: { flex: 1, alignItems: 'center', paddingTop: px(10), backgroundColor: color.shade },
});
