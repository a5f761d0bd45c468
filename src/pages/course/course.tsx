/*
 * Shows the courses of one type as a plain scrolled column under a section heading, with an
 * overlay while they load. The parsed rows go straight into the column, and pressing one opens the
 * introduction of that course. Without a value the heading stands alone.
 */
import { ScrollView } from 'react-native';

import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { Course, WESTERN_MEDICINE } from '@/models/Course';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { SectionHeading } from '@/ui/SectionHeading';
import { useLoaded } from '@/utils/loading/useLoaded';

import { CourseVideoItem } from './lists/CourseVideoItem';

/**
 * Takes the whole course as the row hands it over, so one function serves all rows and none needs
 * a closure of its own.
 */
const openCourse = ({ id }: Course) => open('/pages/course/courseIntro', { courseId: id });

/** The catalogue, of which only the first page is shown. */
export default function CourseListPage() {
  const courses = useLoaded(
    () => Api.courseList({ type: WESTERN_MEDICINE, page: 1 }),
    rowsAs(Course.parseJson),
  );
  useLoadingOverlay(courses.isLoading, '加载中...');

  return (
    <>
      <NavigationBar title="课程" />
      <ScrollView>
        <SectionHeading title="直播课" style={styles.heading} />
        {courses.value?.map((course) => (
          <CourseVideoItem key={course.id} item={course} onPress={openCourse} />
        ))}
      </ScrollView>
    </>
  );
}

const styles = createStyles({
  heading: { marginTop: 12, marginHorizontal: space.gutter },
});
