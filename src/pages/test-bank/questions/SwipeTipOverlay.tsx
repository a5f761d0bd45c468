/*
 * Covers the page with a hint on swiping left and right, and remembers its dismissal in storage
 * under the key it is given. The flag is read when the page opens; the button and the back key
 * share one dismissal, which writes the flag and hides the cover.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { moveEvenlyTo, useReducedMotion } from '@/platform/motion';
import { AbovePage, useBackKey, useOpen } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { VE } from '@/platform/storage';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

/** In the phone's own units. */
const FINGER_REACH = 50;
const STROKE_MS = 500;

/** Teaches swiping between questions, until it has been dismissed once. */
export function SwipeTipOverlay({ storageKey }: { storageKey: 'answerTip' | 'analyzeTip' }) {
  // Starts hidden, so a member who has already dismissed the tip sees no flash of it while storage
  // is being read.
  const [isShown, setShown] = useState(false);
  useOpen(async () => setShown(!(await VE.getStorage(storageKey))));

  function dismiss() {
    VE.setStorageSync(storageKey, '1');
    setShown(false);
  }

  // Stands above the early return, since hooks must run in the same order on every render.
  useBackKey(dismiss, isShown);
  if (!isShown) return null;
  return (
    <AbovePage>
      <View aria-modal style={styles.cover}>
        <Text variant="title" color="white">
          左右滑动切换前后题目
        </Text>
        <View style={styles.arrows}>
          <Icon name="arrow-left" size={28} color="white" />
          <Finger />
          <Icon name="arrow-right" size={28} color="white" />
        </View>
        <Button title="我知道啦" size={36} onPress={dismiss} />
      </View>
    </AbovePage>
  );
}

function Finger() {
  const isStill = useReducedMotion();
  const [shift] = useState(() => new Animated.Value(isStill ? 0 : -FINGER_REACH));
  useEffect(() => {
    if (isStill) return undefined;
    // The hand starts at -50 and moves to 0, 50 and back to 0, each stroke lasting 500 ms, so it
    // comes to rest between the arrows.
    const strokes = Animated.sequence([0, FINGER_REACH, 0].map((to) => moveEvenlyTo(shift, to, STROKE_MS)));
    strokes.start();
    return () => strokes.stop();
  }, [shift, isStill]);

  return (
    <Animated.View style={{ transform: [{ translateX: shift }] }}>
      <Icon name="hand-pointing" size={56} color="white" />
    </Animated.View>
  );
}

const styles = createStyles({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 32,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  arrows: { flexDirection: 'row', alignItems: 'center', gap: 64 },
});
