import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

const METALS: Record<string, string> = { 1: color.gold, 2: color.silver, 3: color.bronze };

/** A place in a ranking: a medal for the first three, a grey number for any other. */
export function PlaceMark({ place }: { place: string | number }) {
  const metal = METALS[place];
  return (
    <View style={[styles.mark, { backgroundColor: metal }]}>
      <Text variant="small" weight="600" color={metal ? 'ink' : 'meta'} style={styles.figure}>
        {place}
      </Text>
    </View>
  );
}

const styles = createStyles({
  mark: {
    minWidth: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
  figure: { fontVariant: ['tabular-nums'] },
});
