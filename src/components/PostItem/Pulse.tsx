import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { motion } from '@/base/tokens';
import { easeTo, useReducedMotion } from '@/platform/motion';

/** Grows and shrinks once. It is mounted only after a tap, so cards that are merely scrolled past start no animation. */
export function Pulse({ children }: { children: ReactNode }) {
  const [scale] = useState(() => new Animated.Value(1));
  const staysStill = useReducedMotion();
  useEffect(() => {
    if (staysStill) return undefined;
    const pulse = Animated.sequence([
      easeTo(scale, 1.15, motion.fade / 2),
      easeTo(scale, 1, motion.fade / 2),
    ]);
    pulse.start();
    return () => pulse.stop();
  }, [scale, staysStill]);
  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>;
}
