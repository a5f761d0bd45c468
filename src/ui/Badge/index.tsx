/*
 * Draws a small red pill with a count or a short text, ringed in white to stand out from what it
 * overlaps.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

interface BadgeProps {
  /** Zero and the empty text show nothing. */
  value: number | string;
  style?: StyleProp<ViewStyle>;
}

/** The red mark of what is unread or new. */
export function Badge({ value, style }: BadgeProps) {
  // The text "0" is not empty and would be drawn, unlike the number 0.
  if (!value) return null;
  return (
    <View style={[styles.badge, style]}>
      <Text color="white" numberOfLines={1} style={styles.figures}>
        {value}
      </Text>
    </View>
  );
}

/**
 * React Native counts the border within the height, so 16 + 2 × 1.5 = 19 leaves 16 of red. The
 * equal minimum width keeps a single figure round.
 */
const RING = 1.5;

const styles = createStyles({
  badge: {
    height: 16 + 2 * RING,
    minWidth: 16 + 2 * RING,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: RING,
    borderColor: color.white,
    backgroundColor: color.red,
  },
  figures: { fontSize: 10.5, lineHeight: 14, fontWeight: '600', fontVariant: ['tabular-nums'] },
});
