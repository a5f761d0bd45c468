/*
 * Draws a tappable card with a name, an optional tip and a caret.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** A card that leads to a bank, a bank type or a bank's page. */
export function ListItem({ name, tip, onPress }: { name: string; tip: string; onPress: () => void }) {
  // An empty `tip` drops the second line; `!!` turns it into false, so no bare string lands inside
  // the `View`.
  return (
    <Tap onPress={() => onPress()} style={styles.card}>
      <View style={styles.words}>
        <Text variant="title" numberOfLines={1}>
          {name}
        </Text>
        {!!tip && (
          <Text variant="meta" color="meta" numberOfLines={1}>
            {tip}
          </Text>
        )}
      </View>
      <Icon name="caret-right" size={15} color="idle" />
    </Tap>
  );
}

/**
 * `flex: 1` with `minWidth: 0` lets the words shrink, so a long name is cut off instead of pushing
 * the caret out.
 */
const styles = createStyles({
  card: {
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 10,
    marginHorizontal: space.gutter,
    paddingHorizontal: 14,
    borderRadius: radius.card,
    backgroundColor: color.fill,
  },
  words: { flex: 1, minWidth: 0, gap: 2 },
});
