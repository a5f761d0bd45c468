import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export interface SheetRowProps {
  title: string;
  /** A hairline under the row. */
  showLine?: boolean;
  onPress: () => void;
}

/** One tall choice of a `Sheet` that offers only a few. */
export function SheetRow({ title, showLine, onPress }: SheetRowProps) {
  return (
    <Tap feedback="ground" onPress={() => onPress()} style={[styles.row, showLine && styles.line]}>
      <Text variant="reading">{title}</Text>
    </Tap>
  );
}

const styles = createStyles({
  row: { height: 75, alignItems: 'center', justifyContent: 'center' },
  line: { borderBottomWidth: space.hair, borderBottomColor: color.line },
});
