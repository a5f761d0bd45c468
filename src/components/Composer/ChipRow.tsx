import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Text } from '@/ui/Text';

interface ChipRowProps<Item> {
  /** "已选", "常用". An empty one keeps its room, so that the chips stand below those of the row above. */
  caption?: string;
  items: readonly Item[];
  titleOf: (item: Item) => string;
  /** Without it every chip is drawn as chosen. */
  isChosen?: (item: Item) => boolean;
  /** Every chip carries a cross. */
  removes?: boolean;
  /** Further lines instead of one row that scrolls. */
  wraps?: boolean;
  outlined?: boolean;
  onPress?: (item: Item, index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** A row of chips inside a composer's side margins. One that scrolls runs on to the screen's right edge. */
export function ChipRow<Item>({
  caption,
  items,
  titleOf,
  isChosen,
  removes = false,
  wraps = false,
  outlined,
  onPress,
  style,
}: ChipRowProps<Item>) {
  const chips = items.map((item, index) => (
    <Chip
      key={index}
      title={titleOf(item)}
      chosen={isChosen?.(item) ?? true}
      outlined={outlined}
      end={removes ? 'cross' : undefined}
      onPress={onPress && (() => onPress(item, index))}
      style={!wraps && styles.scrolledChip}
    />
  ));

  return (
    <View style={[styles.row, style]}>
      {caption !== undefined && (
        <Text variant="small" color="meta" style={styles.caption}>
          {caption}
        </Text>
      )}
      {wraps ? (
        <View style={styles.lines}>{chips}</View>
      ) : (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={styles.scroller}
          contentContainerStyle={styles.scrolled}
        >
          {chips}
        </ScrollView>
      )}
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', gap: 8 },
  caption: { minWidth: 26, lineHeight: 26 },
  lines: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  scroller: { flex: 1, marginRight: -space.card },
  scrolled: { gap: 8, paddingRight: space.card },
  scrolledChip: { maxWidth: 260 },
});
