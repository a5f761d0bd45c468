import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import MoreShareButsModel from '@/components/MoreShareButsModel';
import type { ShareOptions } from '@/platform/host';
import { back, PageScroll, useBackKey, useOneMove, useOpen, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';
import { ColouredTop } from '@/ui/ColouredTop';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { useQuizCard } from './frame/useQuizCard';
import { OutcomeCard } from './outcome/OutcomeCard';
import { readOutcome } from './outcome/readOutcome';
import { keepPlay, saveKeptPlays } from './outcome/unsavedPlays';

export default function QuizResultPage() {
  const outcome = readOutcome(useQuery<'/pages/test-game/result'>().checkResult ?? '');
  const { grade, earnsPoints, levelId, playId, timeId, isGeneralPractice } = outcome;
  const needCard = useQuizCard(outcome);
  const [sharedCard, setSharedCard] = useState<ShareOptions>();
  const { top, bottom } = useSafeArea();
  const once = useOneMove();
  const isPassed = grade !== 0;

  const hasPoints = earnsPoints && !!levelId;
  // Kept before they are saved, so that they outlast whatever ends this page.
  useOpen(() => hasPoints && keepPlay(levelId, playId));
  /** Closes the finished play too. */
  const leave = () =>
    once(() => {
      back(2);
      if (hasPoints) void saveKeptPlays();
    });
  useBackKey(leave);

  async function share() {
    const card = await needCard();
    setSharedCard(card);
    if (card && isPassed) void attempt(Api.gameGetSharePng({ time_id: timeId }));
  }

  const failedWords = isGeneralPractice ? '分享一下' : '分享一下 重来一次';

  return (
    <ColouredTop style={styles.page}>
      <View style={styles.shade} />
      <PageScroll
        contentContainerStyle={[styles.content, { paddingTop: top + px(58), paddingBottom: bottom + px(16) }]}
      >
        <OutcomeCard outcome={outcome} />
        <View style={earnsPoints ? styles.buttons : styles.raisedButtons}>
          <WideButton
            title={isPassed ? '分享战绩' : failedWords}
            icon="share-fat"
            onPress={share}
            style={isPassed ? styles.passed : styles.failed}
          />
          <WideButton title="返回挑战比赛" icon="arrow-left" onPress={leave} style={styles.outlined} />
        </View>
      </PageScroll>
      {sharedCard && <MoreShareButsModel options={sharedCard} onClose={() => setSharedCard(undefined)} />}
    </ColouredTop>
  );
}

interface WideButtonProps {
  title: string;
  icon: IconName;
  onPress: () => void;
  style: ViewStyle;
}

function WideButton({ title, icon, onPress, style }: WideButtonProps) {
  return (
    <Tap onPress={onPress} style={[styles.button, style]}>
      <Icon name={icon} size={20} color="white" />
      <Text variant="title" color="white">
        {title}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  page: { flex: 1 },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.79)' },
  content: { alignItems: 'center' },
  buttons: { gap: 12, marginTop: 57 },
  raisedButtons: { gap: 12, marginTop: 16 },
  button: {
    width: 295,
    height: 55,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: radius.pill,
  },
  passed: { backgroundColor: color.act },
  failed: { backgroundColor: color.teal },
  outlined: { borderWidth: 1, borderColor: 'rgba(255,255,255,0.6)' },
});
