/*
 * Pins a close button to its parent's top right corner, with a 48 by 48 tap area around a smaller
 * cross that `dark` tints differently.
 */
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

export function CloseIcon({ dark = false, onPress }: { dark?: boolean; onPress: () => void }) {
  return (
    <Tap label="关闭" onPress={onPress} style={styles.corner}>
      <Icon name="x" size={19} color={dark ? 'onDark' : 'ink2'} />
    </Tap>
  );
}

const styles = createStyles({
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
