/*
 * Introduces one course, with its pictures and its chapters in two tabs, above a bar for trying
 * and buying. The page loads the course and the chapters, and shows only its navigation bar until
 * the course is there. Introduction then takes both and passes `reload` on to the purchase, so
 * that the course can be loaded anew. Whether the course is bought decides where a chapter leads
 * and what the buying button does.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';

import { isRecord } from '@/base/fields';
import { NavigationBar } from '@/components/NavigationBar';
import { TabStrip } from '@/components/TabStrip';
import { Course, CourseChapter } from '@/models/Course';
import { withLoading } from '@/platform/dialogs';
import { open, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { WidePicture } from '@/ui/Picture/proportioned';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

import { CourseInfo, Title } from './intro/CourseHeader';
import { ToolsBar } from './intro/ToolsBar';
import { useCoursePurchase } from './intro/useCoursePurchase';
import { ChapterItem, openChapter } from './lists/ChapterItem';

const TABS = ['课程介绍', '章节目录'];

/**
 * The query carries the tabs as one string: 精讲 and 习题 become "精讲,习题", and a chapter without tabs
 * gives an empty string.
 */
const openTrial = ({ id, title, tabs }: CourseChapter) =>
  open('/pages/course/trialClass', { chapterId: id, title, navTitle: tabs.join(',') });

export default function CourseIntroPage() {
  const { courseId = '' } = useQuery<'/pages/course/courseIntro'>();
  // Asked for beside the course and not after it, since both need nothing but the id from the
  // query.
  const chapters = useRows(() => Api.chapterLesson({ kcCourseId: courseId }), CourseChapter.parseJson);
  // At every show, since the course may have been bought elsewhere.
  const { value: course, reload } = useLoaded(
    () => withLoading(Api.courseDetail({ courseId })),
    (data) => (isRecord(data) ? Course.parseJson(data) : undefined),
    { everyShow: true },
  );

  return (
    <>
      <NavigationBar />
      {course && <Introduction course={course} chapters={chapters} reload={reload} />}
    </>
  );
}

interface IntroductionProps {
  course: Course;
  chapters: readonly CourseChapter[];
  reload: () => void;
}

/**
 * Stands apart from the page because useCoursePurchase needs a loaded course, and a hook may not
 * be called under a condition. It is mounted once the course exists, so the hook has one from its
 * first render.
 */
function Introduction({ course, chapters, reload }: IntroductionProps) {
  const { isBought, type, title, introduction } = course;
  // An index into TABS: 0 shows the pictures, the other tab the chapters.
  const [tab, setTab] = useState(0);
  const buy = useCoursePurchase(course, reload);

  return (
    <>
      <ScrollView>
        <Title data={course} />
        <CourseInfo data={course} />
        <TabStrip scroll titles={TABS} current={tab} onChange={setTab} />
        {tab === 0
          ? introduction.map((picture, place) => (
              <WidePicture
                key={place}
                src={picture.url}
                size={picture}
                usualRatio={4 / 3}
                fit="contain"
                label="课程介绍图"
              />
            ))
          : chapters.map((chapter) => (
              <ChapterItem
                key={chapter.id}
                item={chapter}
                variant="introduction"
                onPress={isBought ? openChapter : openTrial}
              />
            ))}
      </ScrollView>
      <ToolsBar
        data={course}
        jumpTrialClass={() => open('/pages/course/allTrialClass', { type })}
        buyCourse={() => (isBought ? open('/pages/course/myCourse', { type, title }) : buy())}
      />
    </>
  );
}
