/*
 * Shows a points text beside a lightning icon in a dark pill.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

export function PointsPill({ points }: { points: string }) {
  return (
    <View style={styles.pill}>
      <Icon name="lightning-fill" size={12} color="gold" />
      <Text variant="meta" color="white" weight="600" style={styles.points}>
        {points}
      </Text>
    </View>
  );
}

/**
 * Tabular figures share one width, so the pill keeps its size when a digit changes and grows only
 * with the number of characters.
 */
const styles = createStyles({
  pill: {
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: 9,
    borderRadius: radius.pill,
    backgroundColor: color.night,
  },
  points: { fontVariant: ['tabular-nums'] },
});
