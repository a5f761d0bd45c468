import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** Stands where the rest of something is folded away. */
export function UnfoldRow({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Tap onPress={() => onPress()} style={styles.row}>
      <Text variant="small" color="tealText" weight="500">
        {title}
      </Text>
      <Icon name="caret-down-bold" size={11} color="tealText" />
    </Tap>
  );
}

const styles = createStyles({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
