import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { CourseChapter } from '@/models/Course';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { cardStyles } from './cardStyles';

/** For a chapter of a bought course. */
export const openChapter = ({ id, title }: CourseChapter) =>
  open('/pages/course/chapterDetail', { chapterId: id, title });

interface ChapterItemProps {
  item: CourseChapter;
  /** A row of the introduction, or a card of my courses, which also counts what has been learned. */
  variant: 'introduction' | 'myCourses';
  onPress: (item: CourseChapter) => void;
}

export function ChapterItem({ item, variant, onPress }: ChapterItemProps) {
  const isMine = variant === 'myCourses';
  const learned = isMine ? `  已学习${item.learnCount}节  未学习${item.unlearnCount}节` : '';
  return (
    <Tap
      role="link"
      onPress={() => onPress(item)}
      style={[styles.item, isMine ? cardStyles.card : styles.row]}
    >
      <View style={styles.words}>
        <Text variant="bar" numberOfLines={1}>
          {item.title}
        </Text>
        <Text variant="meta" color="meta" numberOfLines={1}>{`全部课程${item.count}节${learned}`}</Text>
      </View>
      <View style={styles.pill}>
        <Text variant="small">查看课程</Text>
      </View>
    </Tap>
  );
}

const styles = createStyles({
  item: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  row: {
    height: 72,
    marginLeft: space.gutter,
    paddingRight: space.gutter,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  words: { flex: 1, minWidth: 0, gap: 5 },
  pill: {
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: radius.pill,
  },
});
