/*
 * Lays out the outcome of one play: the medal, the score, three figures, two lines on points and
 * place, and a link to the level's ranking. `readOutcome` has already turned the figures into
 * texts with fallbacks, so the card prints them as they come. The grade alone decides whether the
 * play is shown as passed or failed, and the card holds no state.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { Figures } from '@/pages/test-bank/records/Figures';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { Medal } from './Medal';
import type { Outcome } from './readOutcome';

export function OutcomeCard({ outcome }: { outcome: Outcome }) {
  // `rate` is only printed here. The pass look comes from `grade`, not from comparing the rate
  // with a mark.
  const { grade, score, title, time, correctCount, rate, points, playerCount, place, themeType, levelId } =
    outcome;
  // An outcome without a usable grade must arrive as 0 to look failed. Another number without a
  // medal would show the failed medal beside a visible score.
  const isPassed = grade !== 0;

  function openRanking() {
    // Without a level ID the link stays on the card, but a tap does nothing.
    if (levelId) open('/pages/test-game/rank', { themeType, directory_id: levelId });
  }

  // A failed play's score is made transparent and hidden from screen readers rather than left out,
  // so the title and figures keep their position. The two lines serve as their own keys, which
  // works because their wording differs whatever the numbers are.
  return (
    <View style={styles.card}>
      <View style={styles.medal}>
        <Medal grade={grade} />
      </View>
      <Text aria-hidden={!isPassed} color="goldText" style={[styles.score, !isPassed && styles.unseen]}>
        {`+${score}`}
        <Text style={styles.unit}> 分</Text>
      </Text>
      <Text role="heading" variant="title" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <View style={styles.figures}>
        <Figure value={time} label="累计用时" />
        <Figure value={correctCount} label="答对题数" />
        <Figure value={rate} label="正确率" />
      </View>
      <Hairline />
      <View style={styles.lines}>
        {[`本关累计积分 ${points} 分`, `在 ${playerCount} 位战友中排名 ${place} 名`].map((line) => (
          <View key={line} style={styles.line}>
            <Icon name="lightning-fill" size={16} color={isPassed ? 'teal' : 'idle'} />
            <Figures color="ink" figureStyle={styles.lineFigure}>
              {line}
            </Figures>
          </View>
        ))}
      </View>
      <Tap onPress={openRanking} style={styles.link}>
        <Text variant="name" color="tealText">
          查看排行榜
        </Text>
        <Icon name="caret-right" size={13} color="tealText" />
      </Tap>
    </View>
  );
}

/**
 * The three figures share the row's width equally, and a long value is cut to one line.
 */
function Figure({ value, label }: { value: string; label: string }) {
  return (
    <View style={styles.figure}>
      <Text variant="title" numberOfLines={1} style={styles.value}>
        {value}
      </Text>
      <Text variant="meta" color="meta">
        {label}
      </Text>
    </View>
  );
}

/**
 * The medal's negative top margin lifts it 44 units above the card's edge, so a parent that clips
 * its content would cut it off.
 */
const styles = createStyles({
  card: {
    width: 305,
    minHeight: 408,
    paddingHorizontal: 14,
    borderRadius: radius.sheet,
    backgroundColor: color.white,
  },
  medal: { alignSelf: 'center', marginTop: -44 },
  score: { marginTop: 22, textAlign: 'center', fontSize: 44, lineHeight: 52, fontWeight: '700' },
  unit: { fontSize: 16 },
  unseen: { opacity: 0 },
  title: { marginTop: 12, textAlign: 'center', fontSize: 17 },
  figures: { flexDirection: 'row', marginVertical: 24 },
  figure: { flex: 1, alignItems: 'center' },
  value: { fontSize: 18 },
  lines: { gap: 13, marginTop: 22, marginHorizontal: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  lineFigure: { color: color.tealText },
  link: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginTop: 18,
  },
});
