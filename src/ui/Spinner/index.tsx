import { ActivityIndicator, View } from 'react-native';

import { color, type ColorName } from '@/base/tokens';
import { createStyles } from '@/platform/size';

interface SpinnerProps {
  color?: ColorName;
  size?: 'small' | 'large';
  /** Words beside it, or the control around it, already tell a screen reader. */
  silent?: boolean;
}

export function Spinner({ color: tint = 'act', size = 'small', silent = false }: SpinnerProps) {
  return (
    <ActivityIndicator
      role="progressbar"
      aria-label="加载中"
      aria-hidden={silent}
      color={color[tint]}
      size={size}
    />
  );
}

/** What a page or a list shows until its first response has come. */
export function FirstLoading() {
  return (
    <View style={styles.firstLoading}>
      <Spinner />
    </View>
  );
}

const styles = createStyles({
  firstLoading: { alignItems: 'center', paddingVertical: 120 },
});
