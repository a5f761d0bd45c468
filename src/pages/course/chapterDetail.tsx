/*
 * Shows the lessons of one chapter in tabs, with a list for each tab and the title from the query
 * as heading. The counts come first, because they make the tab titles; until they are there, the
 * page is only its navigation bar. They are loaded again at every show, so progress made in a
 * lesson shows on return.
 */
import { NavigationBar } from '@/components/NavigationBar';
import { ChapterCounts } from '@/models/Course';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

import { CourseTabs, Heading } from './lists/CourseTabs';
import { ALL_LESSONS, openLesson, progressTitles, ScrollViewItem } from './lists/LessonList';
import { ListItem } from './lists/lessonRows';

/** The lessons of a chapter of a bought course. */
export default function ChapterLessonsPage() {
  const { chapterId = '', title } = useQuery<'/pages/course/chapterDetail'>();
  const { value: counts } = useLoaded(
    () => Api.lessonCount({ kcDirectoryId: chapterId }),
    ChapterCounts.parseJson,
    { everyShow: true },
  );

  return (
    <>
      <NavigationBar />
      {counts && (
        <CourseTabs
          header={<Heading title={title} />}
          titles={[ALL_LESSONS + counts.lessonCount, ...progressTitles(counts)]}
          renderPage={(index) => (
            <ScrollViewItem
              chapterId={chapterId}
              index={index}
              Row={ListItem}
              onPress={(lesson) => openLesson(lesson, chapterId)}
            />
          )}
        />
      )}
    </>
  );
}
