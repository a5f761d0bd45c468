import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

/** The anonymous board's picture. Its `children`, the tab strip, lie over its lower edge. */
export function BoardTop({ children }: { children: ReactNode }) {
  return (
    <View>
      <View style={styles.picture}>
        <Svg style={StyleSheet.absoluteFill} width="100%" height="100%" viewBox="0 0 375 200">
          <Circle cx={400} cy={290} r={250} fill={color.tealText} />
        </Svg>
        <View style={styles.words}>
          <Text role="heading" variant="page" color="white">
            匿名区
          </Text>
          <Text variant="small" color="white">
            脱下白大褂，说点心里话
          </Text>
        </View>
        <Icon name="mask-happy" size={64} color="white" />
      </View>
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
    backgroundColor: color.tealDeep,
  },
  words: { flex: 1, gap: 2 },
  strip: {
    marginTop: -20,
    overflow: 'hidden',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
});
