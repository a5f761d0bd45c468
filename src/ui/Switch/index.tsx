/*
 * Draws a switch whose state lives with the caller: a tap only calls `onToggle`, and the thumb
 * moves once `isOn` comes back changed. The track's colour follows `isOn` directly, while the
 * thumb's offset goes through `useEased`. The three measures below fix both the thumb's size and
 * its travel, so change them together.
 */
import { Animated } from 'react-native';

import { color, motion, radius } from '@/base/tokens';
import { useEased } from '@/platform/motion';
import { createStyles, px } from '@/platform/size';
import { Tap } from '@/ui/Tap';

const WIDTH = 45;
const HEIGHT = 28;
const RIM = 2;

interface SwitchProps {
  /** What a screen reader says. */
  label: string;
  isOn: boolean;
  onToggle: () => void;
}

/** Drawn here, since the system's own looks different on each phone. */
export function Switch({ label, isOn, onToggle }: SwitchProps) {
  // The thumb is 28 - 2 * 2 = 24 wide and travels 45 - 28 = 17, which leaves the same rim of 2 at
  // either end: 2 + 17 + 24 + 2 = 45. `px` is needed because this offset does not pass through
  // `createStyles`.
  const translateX = useEased(isOn ? px(WIDTH - HEIGHT) : 0, motion.fade);

  return (
    <Tap
      role="switch"
      label={label}
      aria-checked={isOn}
      feedback="none"
      hitSlop={8}
      onPress={() => onToggle()}
      style={[styles.track, isOn && styles.on]}
    >
      <Animated.View style={[styles.thumb, { transform: [{ translateX }] }]} />
    </Tap>
  );
}

const styles = createStyles({
  track: {
    width: WIDTH,
    height: HEIGHT,
    padding: RIM,
    borderRadius: radius.pill,
    backgroundColor: color.border,
  },
  on: { backgroundColor: color.act },
  thumb: {
    width: HEIGHT - 2 * RIM,
    height: HEIGHT - 2 * RIM,
    borderRadius: radius.pill,
    backgroundColor: color.white,
    boxShadow: '0 1px 3px rgba(0,0,0,0.2)',
  },
});
