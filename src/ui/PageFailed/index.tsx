/*
 * Fills a page's place with a picture, one sentence and a retry button, and keeps no state of its
 * own. What a retry means is up to the caller: the button only hands its press to `onRetry`.
 */
import { View } from 'react-native';

import { color } from '@/base/tokens';
import { QuietPicture } from '@/images/QuietPicture';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

/** Stands in for a page that broke while drawing or whose code did not load. */
export function PageFailed({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={styles.page}>
      <QuietPicture kind="failed" />
      <Text variant="small" color="quietText" style={styles.sentence}>
        没有加载出来，检查一下网络
      </Text>
      <Button kind="quiet" size={36} title="重新加载" onPress={onRetry} />
    </View>
  );
}

const styles = createStyles({
  page: { flexGrow: 1, alignItems: 'center', paddingTop: 134, backgroundColor: color.white },
  sentence: { marginTop: 15, marginBottom: 24 },
});
