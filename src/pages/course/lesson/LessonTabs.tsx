import { useState } from 'react';
import { View } from 'react-native';

import type { Id } from '@/base/fields';
import { color, space } from '@/base/tokens';
import { ChapterCounts, type Lesson } from '@/models/Course';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { CourseTabs } from '../lists/CourseTabs';
import { ALL_LESSONS, progressTitles, ScrollViewItem } from '../lists/LessonList';
import { AllTrialClassItem, ListItem } from '../lists/lessonRows';

const STRIP = { titleFontSize: 28, titleFontSizeActive: 30 };

interface LessonTabsProps {
  /** The detail of the lesson that is shown. */
  lesson: Lesson;
  chapterId: string;
  chosenId: Id | undefined;
  onChoose: (row: Lesson) => void;
}

/** What lies under the video: the lesson's name, and the lessons of its chapter. */
export function LessonTabs({ lesson, chapterId, chosenId, onChoose }: LessonTabsProps) {
  return (
    <CourseTabs
      header={<LessonHeader lesson={lesson} />}
      titles={useTabTitles(lesson, chapterId)}
      strip={STRIP}
      renderPage={(index) => (
        <ScrollViewItem
          chapterId={chapterId}
          index={index}
          Row={lesson.isBought ? ListItem : AllTrialClassItem}
          chosenId={chosenId}
          onPress={onChoose}
        />
      )}
    />
  );
}

/** A bought course's counts are read anew with each lesson. Until they have come, the former tabs stay. */
function useTabTitles(lesson: Lesson, chapterId: string) {
  const [former] = useState(lesson.isBought ? [] : [ALL_LESSONS]);
  const { value: titles = former } = useLoaded(
    () => (lesson.isBought ? Api.lessonCount({ kcDirectoryId: chapterId }) : undefined),
    (counts) => [ALL_LESSONS, ...progressTitles(ChapterCounts.parseJson(counts))],
    { version: lesson },
  );
  return titles;
}

function LessonHeader({ lesson: { title, orderNumber, updateCount, liveTime } }: { lesson: Lesson }) {
  return (
    <View style={styles.header}>
      <Text role="heading" variant="title">
        {title}
      </Text>
      <View style={styles.facts}>
        <Text variant="meta" color="meta">{`基础精讲课${orderNumber}/${updateCount}`}</Text>
        {!!liveTime && <Text variant="meta" color="meta">{`直播时间：${liveTime}`}</Text>}
      </View>
    </View>
  );
}

const styles = createStyles({
  header: {
    gap: 4,
    paddingVertical: 12,
    paddingHorizontal: space.gutter,
    borderBottomWidth: 5,
    borderBottomColor: color.fill,
    backgroundColor: color.white,
  },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
});
