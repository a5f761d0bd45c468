/*
 * Draws three boxes over the middle of the picture: the time a seek drag points at, the buffering
 * box and the button that plays on. The tip observes the drag's display itself, so a moving finger
 * redraws it without a change of the player's state. The other two depend on their props alone.
 * Touches pass through the tip and the buffering box; only the button takes them.
 */
import { StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { useObserved } from '@/platform/observed';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';

import { BoxButton } from './BoxButton';
import { type PartProps, totalText } from './Speed';

/** The target of a seek drag: "03:25/45:10". */
export function SpeedTipTime({ player, state }: PartProps) {
  const { tip } = useObserved(player.drag.display);
  // A drag that ends or is cancelled leaves at most `length` in the display, so the tip goes at
  // once while the bar may still hold its place.
  if (tip === undefined) return null;
  return (
    <View style={styles.tipPlace}>
      <View style={styles.tip}>
        <Text color="white" style={styles.words}>{`${tip}/${totalText(state)}`}</Text>
      </View>
    </View>
  );
}

export function Loading({ loadingText }: { loadingText?: string }) {
  return (
    <View style={styles.loading}>
      <Spinner silent />
      <Text color="white" style={styles.words}>
        {loadingText || '正在缓冲...'}
      </Text>
    </View>
  );
}

export function Paused({ onPress }: { onPress: () => void }) {
  return <BoxButton label="继续播放" icon="play-fill" onPress={onPress} style={styles.paused} />;
}

const DARK = 'rgba(0,0,0,0.7)';
const PAUSED_SIZE = 48;

/**
 * Puts a box's corner at the centre, then pulls it back by half the box's size: the paused button,
 * 48 wide, gets margins of -24. The arguments must change along with the sizes they halve, as 45
 * does with the buffering box's `minWidth` of 90.
 */
const fromMiddle = (left: number, top: number) =>
  ({ position: 'absolute', left: '50%', top: '50%', marginLeft: -left, marginTop: -top }) as const;

const styles = StyleSheet.create({
  tipPlace: {
    position: 'absolute',
    left: '50%',
    top: 50,
    bottom: 50,
    marginLeft: -45,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  tip: { padding: 8, borderRadius: 4, backgroundColor: DARK },
  words: { fontSize: 13, lineHeight: 18 },
  loading: {
    ...fromMiddle(45, 35),
    minWidth: 90,
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 8,
    borderRadius: 6,
    backgroundColor: DARK,
    pointerEvents: 'none',
  },
  paused: {
    ...fromMiddle(PAUSED_SIZE / 2, PAUSED_SIZE / 2),
    width: PAUSED_SIZE,
    height: PAUSED_SIZE,
    borderRadius: PAUSED_SIZE / 2,
    backgroundColor: color.shade,
  },
});
