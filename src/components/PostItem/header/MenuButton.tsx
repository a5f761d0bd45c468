/*
 * Draws a small icon button whose label is what screen readers announce.
 */
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

/**
 * With the 30 by 30 button this makes an area 44 high and 38 wide to tap.
 */
const SLOP = { top: 7, bottom: 7, left: 4, right: 4 };

/** The three dots at the right end of an author's row. */
export function MenuButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Tap label={label} hitSlop={SLOP} onPress={() => onPress()} style={styles.button}>
      <Icon name="dots-three-bold" size={20} color="idle" />
    </Tap>
  );
}

const styles = createStyles({
  button: { width: 30, height: 30, alignItems: 'flex-end', justifyContent: 'center' },
});
