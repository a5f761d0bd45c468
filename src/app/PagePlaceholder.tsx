import { View } from 'react-native';

import { usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/** What a row of the table shows until its page is built. */
export function PagePlaceholder() {
  return (
    <View style={styles.page}>
      <Text color="ink2">这个页面还没有开放</Text>
      <Text variant="meta" color="meta">
        {usePage().path}
      </Text>
    </View>
  );
}

const styles = createStyles({
  page: { alignItems: 'center', gap: 4, paddingTop: 120 },
});
