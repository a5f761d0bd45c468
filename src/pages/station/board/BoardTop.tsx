import type { ReactNode } from 'react';
import { View } from 'react-native';

import { radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { ColouredTop } from '@/ui/ColouredTop';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

/** The anonymous board's picture. Its `children`, the tab strip, lie over its lower edge. */
export function BoardTop({ children }: { children: ReactNode }) {
  return (
    <View>
      <ColouredTop tone="pale" style={styles.picture}>
        <View style={styles.words}>
          <Text role="heading" variant="page">
            匿名区
          </Text>
          <Text variant="small" color="ink2">
            脱下白大褂，说点心里话
          </Text>
        </View>
        <View>
          <Icon name="mask-happy-duotone" size={64} />
        </View>
      </ColouredTop>
      <View style={styles.strip}>{children}</View>
    </View>
  );
}

const styles = createStyles({
  picture: {
    height: 200,
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingBottom: 34,
    paddingLeft: space.gutter,
    paddingRight: 28,
  },
  words: { flex: 1, gap: 2 },
  strip: {
    marginTop: -20,
    overflow: 'hidden',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
});
