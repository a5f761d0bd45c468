import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import type { Lesson } from '@/models/Course';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { cardStyles } from './cardStyles';

export interface LessonRowProps {
  item: Lesson;
  onPress: (item: Lesson) => void;
  /** It is the lesson being played. */
  isChoose?: boolean;
}

/** A lesson of a bought course. */
export function ListItem(props: LessonRowProps) {
  const { progress } = props.item;
  return (
    <LessonCard {...props}>
      {props.isChoose ? (
        <BeingPlayed />
      ) : (
        <Text variant="meta" color="meta">
          {progress > 0 ? `已学习${progress}%` : '尚未学习'}
        </Text>
      )}
    </LessonCard>
  );
}

/** A lesson of a course that is not bought. */
export function AllTrialClassItem(props: LessonRowProps) {
  const { isFree, isLocked } = props.item;
  return (
    <LessonCard {...props}>
      {isFree && props.isChoose && <BeingPlayed />}
      {isFree && !props.isChoose && (
        <Text variant="meta" weight="500" style={styles.free}>
          免费试听
        </Text>
      )}
      {isLocked && (
        <View style={styles.locked}>
          <Text variant="meta" weight="500">
            购买后学习
          </Text>
        </View>
      )}
    </LessonCard>
  );
}

function BeingPlayed() {
  return (
    <>
      <Icon name="broadcast" size={15} color="act" />
      <Text variant="meta" color="actText" weight="500">
        正在学习中
      </Text>
    </>
  );
}

/** Its children stand at the right of the second line. */
function LessonCard({ item, onPress, isChoose = false, children }: LessonRowProps & { children: ReactNode }) {
  return (
    <Tap
      testID="lesson"
      role="link"
      onPress={() => onPress(item)}
      style={[cardStyles.card, styles.card, isChoose && styles.chosen]}
    >
      <Text variant="bar" numberOfLines={1}>
        {item.title}
      </Text>
      <View style={styles.line}>
        <Text variant="meta" color="meta" numberOfLines={1} style={styles.chapters}>
          {item.directories.map(({ title }) => title).join(' ')}
        </Text>
        {children}
      </View>
    </Tap>
  );
}

const ORANGE = '#D9600A';

const styles = createStyles({
  card: { justifyContent: 'center', gap: 12, borderWidth: 1, borderColor: 'transparent' },
  chosen: { borderColor: color.act },
  line: { height: 24, flexDirection: 'row', alignItems: 'center', gap: 4 },
  chapters: { flex: 1, minWidth: 0 },
  free: { color: ORANGE },
  locked: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: radius.pill,
    backgroundColor: color.gold,
  },
});
