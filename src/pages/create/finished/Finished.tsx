import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { BarIcon } from '@/components/NavigationBar';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

interface FinishedProps {
  title: string;
  onClose: () => void;
  /** Side by side, each with `finishedButton` as its style. */
  children: ReactNode;
}

/** The top of a page that says that something has been published: a close mark instead of a bar, and a tick. */
export function Finished({ title, onClose, children }: FinishedProps) {
  const { top } = useSafeArea();
  return (
    <View style={[styles.block, { paddingTop: top }]}>
      <BarIcon label="关闭" icon="x" onPress={onClose} />
      <View style={styles.result}>
        <Icon name="check-circle-fill" size={72} color="teal" />
        <Text role="heading" variant="headline">
          {title}
        </Text>
      </View>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

const styles = createStyles({
  block: { backgroundColor: color.white },
  result: { alignItems: 'center', gap: 12, paddingTop: 48 },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 12, marginTop: 40, padding: space.form },
  button: { flex: 1, maxWidth: 200 },
});

export const finishedButton = styles.button;
