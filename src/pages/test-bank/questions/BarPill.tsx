import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import type { IconName } from '@/ui/Icon';

/** The quiet button at the right end of a navigation bar. */
export function BarPill(props: { title: string; icon?: IconName; onPress: () => void }) {
  return <Button {...props} kind="quiet" size={26} style={styles.pill} />;
}

const styles = createStyles({
  pill: { marginRight: space.gutter },
});
