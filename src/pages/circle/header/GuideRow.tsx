import { ScrollView, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { CircleEntry } from '@/models/CircleConfig';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface GuideRowProps {
  entries: readonly CircleEntry[];
  onPress: (entry: CircleEntry) => unknown;
}

/** A circle's guide entries in one row, which scrolls sideways when there are more than three. */
export function GuideRow({ entries, onPress }: GuideRowProps) {
  if (entries.length === 0) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.tiles}
    >
      {entries.map((entry, position) => (
        <Tap
          key={position}
          onPress={() => onPress(entry)}
          hitSlop={{ top: 4, bottom: 4 }}
          style={styles.tile}
        >
          <View style={styles.square}>
            <Picture src={entry.icon.url} fit="contain" missing={false} style={styles.icon} />
          </View>
          <View style={styles.words}>
            <Text variant="small" weight="500" numberOfLines={1}>
              {entry.title}
            </Text>
            {!!entry.subject && (
              <Text variant="micro" color="ink2" numberOfLines={1}>
                {entry.subject}
              </Text>
            )}
          </View>
        </Tap>
      ))}
    </ScrollView>
  );
}

const styles = createStyles({
  row: { flexGrow: 0, marginTop: 13 },
  tiles: { gap: 5, paddingHorizontal: space.gutter },
  // Three fill the row.
  tile: { width: 111.5, minHeight: 36.5, flexDirection: 'row', alignItems: 'center', gap: 7 },
  square: {
    width: 36.5,
    height: 36.5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.box,
    backgroundColor: color.white,
  },
  icon: { width: 23, height: 23 },
  words: { flex: 1, minWidth: 0 },
});
