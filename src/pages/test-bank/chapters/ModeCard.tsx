import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { PracticeMode } from '../questions/PracticeMode';
import type { ModeDetail } from './useChapterModes';

export type ModeButton = readonly [title: string, onPress: () => void];

/** The kinds of a card's first button: in the first card, and in the others. */
const LEADS = { blue: ['main', 'soft'], teal: ['teal', 'tealOutline'] } as const;

export type ModeTone = keyof typeof LEADS;

interface ModeCardProps {
  modeDetail: ModeDetail;
  /** The first is the wide one. */
  buttons: readonly ModeButton[];
  tone: ModeTone;
}

function countsOf(detail: ModeDetail) {
  const total = ['共', detail.total, '题'];
  return detail.mode === PracticeMode.TestMode
    ? [total, ['上次正确', detail.last_correct_count], ['正确率', detail.last_correct_rate]]
    : [total, ['已答', detail.answer_count, '题'], ['错题', detail.wrong_count, '题']];
}

/** One practice mode of a chapter, with the member's counts in it. */
export function ModeCard({ modeDetail, buttons, tone }: ModeCardProps) {
  const { mode, name, tag } = modeDetail;
  const lead = LEADS[tone][mode === PracticeMode.ContinuousMode ? 0 : 1];

  return (
    <View role="group" aria-label={name} style={[styles.card, tone === 'teal' && styles.roomy]}>
      <View style={styles.heading}>
        <Text role="heading" variant="title" numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {!!tag && mode !== PracticeMode.AnalysisMode && (
          <View style={styles.chip}>
            <Text variant="meta" color="tealText" numberOfLines={1}>
              {tag}
            </Text>
          </View>
        )}
      </View>
      <View style={styles.counts}>
        {countsOf(modeDetail).map(([before, figure, after]) => (
          <Text key={before} variant="small" color="meta">
            {before}
            <Text color="ink" weight="500">
              {figure}
            </Text>
            {after}
          </Text>
        ))}
      </View>
      <View style={styles.buttons}>
        {buttons.map(([title, onPress], position) => (
          <Button
            key={title}
            title={title}
            kind={position === 0 ? lead : 'quiet'}
            size={34}
            onPress={onPress}
            style={position === 0 ? styles.wide : styles.narrow}
          />
        ))}
      </View>
    </View>
  );
}

const styles = createStyles({
  card: {
    marginTop: 10,
    marginHorizontal: space.card,
    padding: 14,
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
  roomy: { marginTop: 14, marginHorizontal: space.form, paddingVertical: 18 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
  chip: {
    height: 20,
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: radius.pill,
    backgroundColor: color.tealTint,
  },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 18, marginTop: 4 },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 13 },
  wide: { flex: 1.7, paddingHorizontal: 0 },
  narrow: { flex: 1, paddingHorizontal: 0 },
});
