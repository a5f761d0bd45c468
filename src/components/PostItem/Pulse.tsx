import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { motion } from '@/base/tokens';
import { easeTo, useReducedMotion } from '@/platform/motion';

/** Grows and shrinks once. It is drawn only after a tap, so that what is just read animates nothing. */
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
