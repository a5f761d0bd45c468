/*
 * Draws the poster's fixed layer: a white ground with a tinted top, the tagline, and the product's
 * mark with a hint. It takes no props and fills its parent, so what the parent draws after it lies
 * on top.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';

import { settings } from '@/base/settings';
import { color } from '@/base/tokens';
import { AppMark } from '@/images/AppMark';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/** All that is the same on every poster. */
export function PosterGround() {
  // The view box has the poster's proportions, 333 by 292. The tint ends at 166 on both sides and
  // bulges to 181 in the middle.
  return (
    <View style={StyleSheet.absoluteFill}>
      <Svg width="100%" height="100%" viewBox="0 0 333 292">
        <Rect width={333} height={292} fill={color.white} />
        <Path d="M0 0H333V166C238 186 95 186 0 166Z" fill={color.tealTint} />
      </Svg>
      <Text variant="page" color="tealText" style={styles.tagline}>
        {settings.tagline}
      </Text>
      <View style={styles.product}>
        <AppMark size={44} />
        <View>
          <Text variant="title">Vesko</Text>
          <Text variant="meta" color="meta">
            长按识别二维码
          </Text>
        </View>
      </View>
    </View>
  );
}

/**
 * The 31 on the left is also the avatar's, which keeps the three in one line.
 */
const styles = createStyles({
  tagline: { position: 'absolute', left: 31, top: 116 },
  product: {
    position: 'absolute',
    left: 31,
    bottom: 43,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
});
