import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color } from '@/base/tokens';
import { QuietPicture } from '@/images/QuietPicture';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';

interface EmptyViewProps {
  title?: string;
  /** The address of a picture to show instead of the empty tray. */
  image?: string;
  bgColor?: string;
  /** At most one button, 36 high. */
  children?: ReactNode;
}

export function EmptyView({ title, image, bgColor, children }: EmptyViewProps) {
  const tray = <QuietPicture kind="empty" />;
  return (
    <View style={[styles.block, { backgroundColor: bgColor || color.white }]}>
      {image ? <Picture src={image} fit="contain" missing={tray} style={styles.picture} /> : tray}
      <Text variant="small" color="quietText" style={styles.title}>
        {title || '哎呦，暂无内容哦～'}
      </Text>
      {children && <View style={styles.action}>{children}</View>}
    </View>
  );
}

const styles = createStyles({
  block: { width: '100%', minHeight: 263, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 92, height: 89.5, backgroundColor: 'transparent' },
  title: { marginTop: 15, marginHorizontal: 32, textAlign: 'center' },
  action: { marginTop: 24 },
});
