import { View } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, SafeAreaFooter, usePagedListLoader } from '@/components/PagedList';
import { CourseChapter, CourseSubtitle, WESTERN_MEDICINE } from '@/models/Course';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useTabScroll } from '@/ui/CollapsibleTabs';
import { useRows } from '@/utils/loading/useRows';

import { cardStyles } from './lists/cardStyles';
import { ChapterItem, openChapter } from './lists/ChapterItem';
import { CourseTabs, Heading } from './lists/CourseTabs';

/** The chapters of the member's courses of one kind. */
export default function MyCoursePage() {
  const { type, title } = useQuery<'/pages/course/myCourse'>();
  const subtitles = useRows(
    () => Api.courseSubtitle({ type: type || WESTERN_MEDICINE }),
    CourseSubtitle.parseJson,
  );

  return (
    <>
      <NavigationBar title="我的课程" />
      {subtitles.length > 0 && (
        <CourseTabs
          header={<Heading title={title} />}
          titles={subtitles.map(({ subtitle }) => subtitle)}
          renderPage={(index) => <Chapters tab={subtitles[index]} />}
        />
      )}
    </>
  );
}

/** Only the first page: the server sends a tab's chapters as one plain list. */
function Chapters({ tab }: { tab: CourseSubtitle | undefined }) {
  const chapters = usePagedListLoader({
    requestMethod: Api.chapterTab,
    requestData: { kcTabId: tab?.id },
    handleData: rowsAs(CourseChapter.parseJson),
  });

  return (
    <View style={cardStyles.ground}>
      <PagedList
        {...useTabScroll()}
        loader={chapters}
        pullDown={false}
        footer={<SafeAreaFooter />}
        onEndReached={null}
        renderItem={(chapter) => <ChapterItem item={chapter} variant="myCourses" onPress={openChapter} />}
      />
    </View>
  );
}
