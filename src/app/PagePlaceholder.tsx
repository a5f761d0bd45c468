import { View } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';
import { Text } from '@/components/Text';
import { usePage } from '@/platform/navigation';
import { entryOf, isTab } from '@/platform/navigation/registry';
import { createStyles } from '@/platform/size';

/** What a row of the table shows until its page is built. */
export function PagePlaceholder() {
  const { path, hostedAs } = usePage();
  const hasHeader = !hostedAs && entryOf(path)?.config.navigationStyle !== 'custom';
  return (
    <>
      {!hasHeader && <NavigationBar title="" showBack={!isTab(path)} />}
      <View style={styles.page}>
        <Text color="ink2">这个页面还没有开放</Text>
        <Text variant="meta" color="meta">
          {path}
        </Text>
      </View>
    </>
  );
}

const styles = createStyles({
  page: { alignItems: 'center', gap: 4, paddingTop: 120 },
});
