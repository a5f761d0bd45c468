/*
 * Draws the banner of the landing page: two lines of words beside a flask made of vector shapes.
 * It takes no props and keeps no state, but it shares `SHEET_OVERLAP` with the page, which moves
 * the following sheet up by that amount.
 */
import { View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { color } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Text } from '@/ui/Text';

/** How far the white sheet below reaches over the header's lower edge. */
export const SHEET_OVERLAP = 16;

/**
 * Both paths use the coordinates of the 120 by 120 `viewBox`, so the drawing scales as a whole.
 * Later shapes cover earlier ones, which is why the liquid is drawn before the outline and the
 * bubbles come last.
 */
const FLASK = 'M50 28h20M54 28v22L35 84a5 5 0 0 0 4 8h42a5 5 0 0 0 4-8L66 50V28';
const LIQUID = 'M44 68c12-6 20 6 32 0l9 16a5 5 0 0 1-4 8H39a5 5 0 0 1-4-8z';

export function LandingHeader() {
  return (
    <View style={styles.header}>
      <View style={styles.words}>
        <Text variant="page" color="white">
          临床试验患者招募
        </Text>
        <Text variant="small" color="tealPale">
          为患者多找一个治疗机会
        </Text>
      </View>
      <Svg width={px(104)} height={px(104)} viewBox="0 0 120 120">
        <Circle cx={60} cy={60} r={58} fill={color.teal} opacity={0.3} />
        <Path d={LIQUID} fill={color.teal} />
        <Path
          d={FLASK}
          fill="none"
          stroke={color.white}
          strokeWidth={3}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
        <Circle cx={54} cy={80} r={3} fill={color.white} />
        <Circle cx={67} cy={83} r={2} fill={color.white} />
      </Svg>
    </View>
  );
}

/**
 * The lower padding is 16 + 16 = 32; the sheet covers 16 of it and leaves as much room as above
 * the words.
 */
const styles = createStyles({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: 16,
    paddingBottom: 16 + SHEET_OVERLAP,
    paddingHorizontal: 20,
    backgroundColor: color.tealDeep,
  },
  words: { flex: 1, gap: 4 },
});
