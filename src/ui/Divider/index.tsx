import { View } from 'react-native';
import Svg, { Line } from 'react-native-svg';

import { color, space } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';

/** Between rows or posts. With `inset` it starts where their text starts. */
export function Hairline({ inset = 0, dark = false }: { inset?: number; dark?: boolean }) {
  return <View style={[styles.hairline, dark && styles.dark, { marginLeft: px(inset) }]} />;
}

/** Between the sections of a page. */
export function Band() {
  return <View style={styles.band} />;
}

/** As wide as its parent. Drawn, since a phone cannot dash a border on one side alone. */
export function DashedLine() {
  return (
    <Svg width="100%" height={1}>
      <Line x1={0} x2="100%" y1={0.5} y2={0.5} stroke={color.dash} strokeDasharray={[px(4), px(3)]} />
    </Svg>
  );
}

const styles = createStyles({
  // A border, because a height of half a point is rounded away on some screens.
  hairline: { borderTopWidth: space.hair, borderTopColor: color.line },
  dark: { borderTopColor: color.nightLine },
  band: { height: 8, backgroundColor: color.fill },
});
