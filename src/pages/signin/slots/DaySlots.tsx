import { Fragment } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { color, radius } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Text } from '@/ui/Text';

const DAYS = [1, 2, 3, 4, 5, 6, 7];

/** A week of red packets, of which the first `signedDays` have been opened. The last day has two. */
export function DaySlots({ signedDays }: { signedDays: number }) {
  return (
    <View style={styles.row}>
      {DAYS.map((day) => {
        const isOpened = day <= signedDays;
        const isCurrent = day === signedDays + 1;
        const width = isCurrent ? 30 : 22;
        return (
          <Fragment key={day}>
            {day > 1 && <View style={styles.line} />}
            <View testID={isOpened ? 'opened-packet' : undefined} style={styles.slot}>
              <View style={styles.packets}>
                {day === DAYS.length && !isOpened && (
                  <View style={styles.behind}>
                    <Packet width={width} isOpened={false} />
                  </View>
                )}
                <Packet width={width} isOpened={isOpened} />
              </View>
              <View style={[styles.label, isCurrent && styles.now]}>
                <Text variant="micro" color={isCurrent ? 'white' : 'meta'} numberOfLines={1}>
                  {isCurrent ? '现在' : `第${day}天`}
                </Text>
              </View>
            </View>
          </Fragment>
        );
      })}
    </View>
  );
}

function Packet({ width, isOpened }: { width: number; isOpened: boolean }) {
  return (
    <Svg width={px(width)} height={px((width * 30) / 22)} viewBox="0 0 22 30" opacity={isOpened ? 0.45 : 1}>
      {isOpened ? (
        <>
          <Path d="M0 9L11 0L22 9V14H0Z" fill={color.red} />
          <Rect x={3} y={6} width={16} height={12} rx={1} fill={color.goldTint} />
          <Path d="M0 11Q11 19 22 11V27a3 3 0 0 1-3 3H3a3 3 0 0 1-3-3Z" fill={color.redText} />
        </>
      ) : (
        <>
          <Rect width={22} height={30} rx={3} fill={color.redText} />
          <Path d="M0 3a3 3 0 0 1 3-3H19a3 3 0 0 1 3 3V9Q11 16 0 9Z" fill={color.red} />
          <Circle cx={11} cy={12.5} r={3} fill={color.gold} />
        </>
      )}
    </Svg>
  );
}

const PACKETS_HEIGHT = 42;

const styles = createStyles({
  row: { flexDirection: 'row' },
  line: { flex: 1, height: 1, marginTop: PACKETS_HEIGHT / 2, backgroundColor: color.border },
  slot: { width: 38, alignItems: 'center', gap: 6 },
  packets: { height: PACKETS_HEIGHT, justifyContent: 'center' },
  behind: { position: 'absolute', left: 6, transform: [{ rotate: '14deg' }] },
  label: { alignSelf: 'stretch', alignItems: 'center', paddingVertical: 1, borderRadius: radius.pill },
  now: { backgroundColor: color.redText },
});
