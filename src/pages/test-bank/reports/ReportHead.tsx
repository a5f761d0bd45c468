/*
 * Draws the top of a report from texts that are already finished: the avatar and name come from
 * the current user, all else from the props. The rate is the one value also used as a number, to
 * size the bar. With isPoster the same layout turns more compact, with a one-line title, smaller
 * counts and a narrow colon.
 */
import { View } from 'react-native';

import { asNumber } from '@/base/fields';
import { clamp } from '@/base/number';
import { radius } from '@/base/tokens';
import { useCurrentUser } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Text } from '@/ui/Text';

import { Figures } from '../records/Figures';

export interface Head {
  /** The large line beside the avatar: the rate, the score, or both. */
  result: string;
  /** In percent; it fills the bar. */
  rate: string;
  title: string;
  subtitle?: string;
  /**
   * Drawn in this order as label, colon and value. The label also serves as the React key, so no
   * two entries may share one.
   */
  counts: [label: string, value: string][];
}

/** Whose result it is and what it was, on a report and on its poster. */
export function ReportHead({
  result,
  rate,
  title,
  subtitle,
  counts,
  isPoster,
}: Head & { isPoster?: boolean }) {
  const me = useCurrentUser();
  // The fill never leaves its track: a rate of '80' fills 80%, and one of '120' would be held at
  // 100%.
  const share = clamp(asNumber(rate), 0, 100);

  return (
    <View>
      <View style={styles.row}>
        <Avatar src={me?.avatarUrl} size={55} />
        <Figures variant="title" color="ink" figureStyle={styles.result}>
          {result}
        </Figures>
      </View>
      <View style={[styles.row, styles.barRow]}>
        <Text variant="meta" color="ink2" numberOfLines={1} style={styles.name}>
          {me?.nickName}
        </Text>
        <View style={styles.track}>
          <View style={[styles.fill, { width: `${share}%` }]} />
        </View>
      </View>
      <Text variant="title" numberOfLines={isPoster ? 1 : 2} style={styles.title}>
        {title}
      </Text>
      {!!subtitle && (
        <Text variant="small" color="tealText" numberOfLines={1}>
          {subtitle}
        </Text>
      )}
      <View style={styles.counts}>
        {counts.map(([label, value]) => (
          <Figures key={label} variant={isPoster ? 'micro' : 'meta'}>
            {`${label}${isPoster ? ':' : '：'}${value}`}
          </Figures>
        ))}
      </View>
    </View>
  );
}

/**
 * The name and the avatar are both set to a width of 55 and both rows share the gap of 25, so the
 * bar begins below the start of the result.
 */
const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 25 },
  result: { fontSize: 22 },
  barRow: { marginTop: 4 },
  name: { width: 55, textAlign: 'center' },
  track: { flex: 1, height: 8, borderRadius: radius.pill, backgroundColor: '#EDEDED' },
  fill: { height: 8, borderRadius: radius.pill, backgroundColor: '#FFE300' },
  title: { marginTop: 16 },
  counts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 6,
    marginTop: 8,
  },
});
