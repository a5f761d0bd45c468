/*
 * A thin bar that blinks from mount to unmount: one looped animation fades its opacity up and
 * down, half a second each way.
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { color } from '@/base/tokens';
import { easeTo } from '@/platform/motion';
import { createStyles } from '@/platform/size';

const FADE_MS = 500;

export function Cursor() {
  // State keeps one value across renders, so the running loop and the view share it.
  const [opacity] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const blinking = Animated.loop(
      Animated.sequence([easeTo(opacity, 1, FADE_MS), easeTo(opacity, 0, FADE_MS)]),
    );
    blinking.start();
    return () => blinking.stop();
  }, [opacity]);

  return <Animated.View testID="cursor" style={[styles.cursor, { opacity }]} />;
}

const styles = createStyles({
  cursor: { width: 2, height: 22, borderRadius: 1, backgroundColor: color.act },
});
