import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { CircleNoticeBar } from '../header/CircleNoticeBar';
import { GuideRow } from '../header/GuideRow';
import { BarRoom, HeaderGround, MemberCount } from '../header/headerParts';
import { WaitingQuestions } from '../questions/WaitingQuestions';
import type { Circle } from './useCircle';

interface CircleHeaderProps {
  circle: Circle;
  questions: readonly Post[];
  notice: Post | undefined;
  onRanking: () => void;
}

/** All that scrolls away above the circle home's tabs. */
export function CircleHeader({ circle, questions, notice, onRanking }: CircleHeaderProps) {
  const { topicType, config, station, members, checkMember } = circle;
  return (
    <View style={styles.header}>
      {station ? (
        <HeaderGround picture={config.bg.url}>
          <BarRoom />
          <View style={styles.row}>
            <Text role="heading" variant="page" numberOfLines={2} style={styles.title}>
              {config.title}
            </Text>
            <Tap onPress={() => onRanking()} hitSlop={10} style={styles.badge}>
              <Icon name="trophy-fill" size={14} color="star" />
              <Text variant="micro" color="goldText" weight="500">
                打卡排行榜
              </Text>
              <Icon name="caret-right" size={11} color="goldText" />
            </Tap>
          </View>
          <View style={styles.row}>
            <MemberCount members={members} onTop="last" />
            {config.creator && (
              <Text variant="meta" color="ink2" numberOfLines={1} style={styles.creator}>
                {`创建人 ${config.creator.nickName}`}
              </Text>
            )}
          </View>
          <GuideRow
            entries={config.items}
            onPress={async ({ page }) => (await checkMember()) && openServerPage(page)}
          />
        </HeaderGround>
      ) : (
        <BarRoom />
      )}
      {questions.length > 0 && (
        <View style={styles.questions}>
          <WaitingQuestions title="小组问答" questions={questions} config={config} />
        </View>
      )}
      {station && notice && <CircleNoticeBar topicType={topicType} content={notice.contentNoWhiteSpace} />}
    </View>
  );
}

const styles = createStyles({
  header: { backgroundColor: color.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 10, marginHorizontal: space.gutter },
  title: { flex: 1, minWidth: 0 },
  badge: {
    height: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: 8,
    borderRadius: radius.pill,
    backgroundColor: color.white,
  },
  creator: { maxWidth: '55%', flexShrink: 1, marginLeft: 'auto', textAlign: 'right' },
  // With the card's own 12 it makes 15.
  questions: { paddingTop: 3 },
});
