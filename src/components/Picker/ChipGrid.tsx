import type { ReactNode } from 'react';
import { View } from 'react-native';

import type { Id } from '@/base/fields';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';

const GAP = 10;

interface ChipGridProps<Item> {
  columns: number;
  /** Chips before the items that take no taps. */
  fixed?: readonly string[];
  items: readonly Item[];
  /** "outlined" changes the chips that are not chosen, "solid" the chosen ones. */
  look?: 'outlined' | 'solid';
  isChosen: (item: Item) => boolean;
  /** Sits on each chip's upper right corner. */
  badge?: ReactNode;
  /** Every chip carries a cross. */
  removes?: boolean;
  onPress: (item: Item) => void;
}

/** Chips of one width, so many to a row. */
export function ChipGrid<Item extends { id: Id; title: string }>({
  columns,
  fixed,
  items,
  look,
  isChosen,
  badge,
  removes,
  onPress,
}: ChipGridProps<Item>) {
  const cell = [styles.cell, { width: `${100 / columns}%` as const }];
  return (
    <View style={styles.grid}>
      {fixed?.map((title) => (
        <View key={title} style={cell}>
          <Chip title={title} style={styles.chip} />
        </View>
      ))}
      {items.map((item) => (
        <View key={item.id} style={cell}>
          <Chip
            title={item.title}
            chosen={isChosen(item)}
            outlined={look === 'outlined' && !isChosen(item)}
            solid={look === 'solid' && isChosen(item)}
            end={removes ? 'cross' : undefined}
            onPress={() => onPress(item)}
            style={styles.chip}
          />
          {badge && <View style={styles.badge}>{badge}</View>}
        </View>
      ))}
    </View>
  );
}

const styles = createStyles({
  // One row high even when empty, so that the first choice does not move what stands below.
  grid: { minHeight: 32, flexDirection: 'row', flexWrap: 'wrap', rowGap: 14, marginRight: -GAP },
  cell: { paddingRight: GAP },
  chip: { height: 32, justifyContent: 'center', paddingHorizontal: 6 },
  badge: { position: 'absolute', top: -4, right: GAP - 3, pointerEvents: 'none' },
});
