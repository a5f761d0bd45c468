import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/** The grey line above a group of rows. */
export function Caption({ children }: { children: string }) {
  return (
    <Text variant="small" color="meta" style={styles.caption}>
      {children}
    </Text>
  );
}

const styles = createStyles({
  caption: { paddingVertical: 10, paddingHorizontal: space.form, backgroundColor: color.fill },
});
