/*
 * Draws the head of a course introduction: the cover with title and text, and below it two small
 * lines with the period and the lesson counts. Both parts take the course as it is and keep no
 * state; what a course lacks is left out of the text.
 */
import { View } from 'react-native';

import { formatNumber } from '@/base/number';
import { readTime } from '@/base/time';
import { space } from '@/base/tokens';
import type { Course } from '@/models/Course';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';

export function Title({ data }: { data: Course }) {
  return (
    <>
      <Picture src={data.coverUrl} style={styles.cover} />
      <View style={styles.words}>
        <Text role="heading" variant="headline">
          {data.title}
        </Text>
        <Text color="ink2">{data.content}</Text>
      </View>
    </>
  );
}

/**
 * getMonth counts from 0, so January needs the 1 added.
 */
const monthText = (time: Date) => `${time.getFullYear()}年${formatNumber(time.getMonth() + 1)}月`;

/**
 * Both dates must be readable; with just one of them there is no period at all.
 */
function periodOf({ startTime, endTime }: Course) {
  const [start, end] = [readTime(startTime), readTime(endTime)];
  return start && end ? `${monthText(start)}-${monthText(end)}` : '';
}

export function CourseInfo({ data }: { data: Course }) {
  // A count of 0 is left out like a missing one.
  const { courseCount, updateCount } = data;
  return (
    <View style={styles.info}>
      <Text variant="small" color="meta" style={styles.line}>
        {`${periodOf(data)} ${courseCount ? `${courseCount}节课` : ''}`}
      </Text>
      <Text variant="small" color="meta" style={styles.line}>
        {updateCount ? `已更新${updateCount}节` : ''}
      </Text>
    </View>
  );
}

/**
 * The least height of a line keeps its place when its text is empty.
 */
const styles = createStyles({
  cover: { height: 211 },
  words: { gap: 3, paddingTop: 14, paddingHorizontal: space.gutter },
  info: { paddingTop: 11, paddingBottom: 9, paddingHorizontal: space.gutter },
  line: { minHeight: 20 },
});
