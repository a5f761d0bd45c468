/*
 * Lays out a row of figures, turning each entry into a `Tap` when it has a handler and into a
 * plain `View` otherwise.
 */
import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/**
 * `label` doubles as the React key, so two counts in one row must not share it.
 */
export interface Count {
  label: string;
  value: number | string;
  onPress?: () => void;
}

/** Figures over their labels, in columns of equal width. */
export function Counts({ counts }: { counts: readonly Count[] }) {
  return (
    <View style={styles.row}>
      {counts.map((count) => (
        <Column key={count.label} {...count} />
      ))}
    </View>
  );
}

function Column({ label, value, onPress }: Count) {
  const content = (
    <>
      <Text weight="600" numberOfLines={1} adjustsFontSizeToFit style={styles.value}>
        {value}
      </Text>
      <Text variant="meta" color="meta">
        {label}
      </Text>
    </>
  );
  if (!onPress) return <View style={styles.column}>{content}</View>;
  return (
    <Tap onPress={() => onPress()} style={styles.column}>
      {content}
    </Tap>
  );
}

/**
 * `minWidth: 0` lets a column shrink below its content, so a long figure is scaled down to its one
 * line instead of widening its column.
 */
const styles = createStyles({
  row: { flexDirection: 'row' },
  column: { flex: 1, minWidth: 0, minHeight: 44, alignItems: 'center' },
  value: { fontSize: 18, lineHeight: 24, fontVariant: ['tabular-nums'] },
});
