import { StyleSheet, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { MoreLink } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import type { DailySummary } from './dailySummary';

interface DailyPracticeProps {
  summary: DailySummary | undefined;
  /** Missing until they are known: a 0 would read as a broken series. */
  days: number | undefined;
  onRecords: () => void;
  onRandom: () => void;
  onSmart: () => void;
}

export function DailyPractice({ summary, days, onRecords, onRandom, onSmart }: DailyPracticeProps) {
  const isDone = !!summary?.isTodayDaka;
  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <Text role="heading" variant="title">
          每日练习
        </Text>
        <Text variant="meta" color="meta" style={styles.fill}>
          {days !== undefined && (
            <>
              已打卡
              <Text color="tealText" weight="600">
                {days}
              </Text>
              天
            </>
          )}
        </Text>
        <Tap hitSlop={px(13)} onPress={() => onRecords()}>
          <MoreLink words="查看打卡记录" />
        </Tap>
      </View>
      <View style={styles.cards}>
        <Card
          title="随机出题"
          tips="全部题库抽取30题目"
          icon="list-checks-duotone"
          disabled={isDone}
          onPress={onRandom}
        />
        <Card
          title="智能出题"
          tips="自由选择题目来源"
          icon="target-duotone"
          disabled={isDone}
          onPress={onSmart}
        />
        {isDone && (
          <View style={styles.mask}>
            <Text variant="title" color="white">
              今日已打卡明天再来吧
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

interface CardProps {
  title: string;
  tips: string;
  icon: IconName;
  disabled: boolean;
  onPress: () => void;
}

function Card({ title, tips, icon, disabled, onPress }: CardProps) {
  return (
    <Tap disabled={disabled} onPress={() => onPress()} style={styles.card}>
      <View style={styles.heading}>
        <Text variant="title" style={styles.title}>
          {title}
        </Text>
        <Icon name={icon} size={26} />
      </View>
      <Text variant="meta" color="tealText" numberOfLines={1}>
        {tips}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  block: { gap: 11, marginHorizontal: space.gutter },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
  cards: { flexDirection: 'row', gap: 8 },
  card: {
    flex: 1,
    gap: 4,
    padding: 14,
    borderRadius: radius.card,
    backgroundColor: color.tealTint,
  },
  title: { flex: 1, fontSize: 17 },
  mask: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: color.toast,
  },
});
