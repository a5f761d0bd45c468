/*
 * Turns a number of days into three digit boxes laid over an optional picture. Splitting is kept
 * apart from drawing: `digitsOf` always returns three places, and an empty string marks one to be
 * left blank.
 */
import { StyleSheet, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { PlatformImage } from '@/platform/Image';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/** Hundreds, tens and units. A place that would need more than one digit stays blank. */
function digitsOf(days: number) {
  // 235 gives 2, then 35 splits into 3 and 5. 1234 gives 12 hundreds, which is blanked, and then 3
  // and 4. Small numbers keep their zeros: 7 becomes 0, 0, 7.
  const hundreds = Math.floor(days / 100);
  const rest = days - 100 * hundreds;
  return [hundreds, Math.floor(rest / 10), rest % 10].map((digit) => (digit >= 0 && digit <= 9 ? digit : ''));
}

/** The days left until a station's exam. The `picture` behind them says which exam. */
export function Countdown({ days, picture }: { days: number; picture: string }) {
  // A blank place keeps its width but loses its fill, so the others do not move. The label reads
  // out the whole number, not the separate digits.
  return (
    <View testID="countdown" accessible aria-label={`倒计时${days}天`} style={styles.bar}>
      {picture !== '' && <PlatformImage src={picture} style={StyleSheet.absoluteFill} />}
      {digitsOf(days).map((digit, place) => (
        <View key={place} style={[styles.place, digit !== '' && styles.filled]}>
          <Text variant="page" color="white" weight="700">
            {digit}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = createStyles({
  bar: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
    marginTop: 12,
    marginHorizontal: space.gutter,
    paddingRight: 12,
    overflow: 'hidden',
    borderRadius: radius.box,
  },
  place: {
    width: 27,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.image,
  },
  filled: { backgroundColor: color.tealDeep },
});
