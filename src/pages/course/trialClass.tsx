/*
 * Lists one chapter's lessons under a single tab. The query supplies the chapter and both titles:
 * `navTitle` for the navigation bar, `title` for the heading below it. A tap on a locked lesson
 * leads to its course, on any other to the lesson itself, with the chapter's id.
 */
import { NavigationBar } from '@/components/NavigationBar';
import { useQuery } from '@/platform/navigation';

import { CourseTabs, Heading } from './lists/CourseTabs';
import { ALL_LESSONS, openCourseOf, openLesson, ScrollViewItem } from './lists/LessonList';
import { AllTrialClassItem } from './lists/lessonRows';

/** The lessons of a chapter of a course that the member has not bought. */
export default function TrialLessonsPage() {
  const { chapterId = '', title, navTitle } = useQuery<'/pages/course/trialClass'>();

  return (
    <>
      <NavigationBar title={navTitle} />
      <Heading title={title} />
      <CourseTabs
        titles={[ALL_LESSONS]}
        renderPage={(index) => (
          <ScrollViewItem
            chapterId={chapterId}
            index={index}
            Row={AllTrialClassItem}
            onPress={(lesson) => (lesson.isLocked ? openCourseOf(lesson) : openLesson(lesson, chapterId))}
          />
        )}
      />
    </>
  );
}
