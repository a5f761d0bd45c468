import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/** The grey strip above a group of rows. Its children stand at the right end. */
export function GroupHeader({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <View style={styles.header}>
      <Text role="heading" variant="small" color="meta">
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = createStyles({
  header: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.form,
    backgroundColor: color.fill,
  },
});
