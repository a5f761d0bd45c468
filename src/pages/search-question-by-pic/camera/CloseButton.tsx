/*
 * Puts a cross in the upper left corner that leaves the page.
 */
import { back } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

export function CloseButton() {
  // Keeps the button below the status bar or notch. The inset is known only at runtime, hence the
  // inline style.
  const { top } = useSafeArea();
  return (
    <Tap label="关闭" onPress={() => back()} style={[styles.button, { top }]}>
      <Icon name="x-bold" color="white" />
    </Tap>
  );
}

const styles = createStyles({
  button: {
    position: 'absolute',
    left: 0,
    width: 54,
    height: 54,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
