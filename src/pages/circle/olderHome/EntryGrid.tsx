import { View } from 'react-native';

import type { CircleEntry } from '@/models/CircleConfig';
import { toast } from '@/platform/dialogs';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export const EntryType = { link: 0, label: 1, poster: 2 } as const;

export function openEntry({ page }: CircleEntry) {
  if (page) openServerPage(page);
  else toast('即将上线，敬请期待');
}

interface EntryGridProps {
  entries: readonly CircleEntry[];
  /** The cell of any other entry stays empty. All are drawn unless it is given. */
  isDrawn?: (entry: CircleEntry) => boolean;
  onPress: (entry: CircleEntry) => unknown;
}

/** The menu of an older home, five to a row. */
export function EntryGrid({ entries, isDrawn, onPress }: EntryGridProps) {
  if (entries.length === 0) return null;
  return (
    <View style={styles.grid}>
      {entries.map((entry, position) =>
        isDrawn?.(entry) === false ? (
          <View key={position} style={styles.cell} />
        ) : (
          <Tap key={position} onPress={() => onPress(entry)} style={styles.cell}>
            <Picture src={entry.icon.url} fit="contain" missing={false} style={styles.icon} />
            <Text variant="meta" numberOfLines={1}>
              {entry.title}
            </Text>
          </Tap>
        ),
      )}
    </View>
  );
}

const styles = createStyles({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: 8 },
  cell: { width: '20%', alignItems: 'center', gap: 7, paddingVertical: 8 },
  icon: { width: 30, height: 30 },
});
