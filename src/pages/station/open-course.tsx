/*
 * Shows open courses in tabs, one per tag from the server, each with its own paged video list. The
 * page works out which tab is current, and each `Courses` loads itself when it becomes current.
 * Nothing but the bar is drawn until the tags are in.
 */
import { useState } from 'react';

import { NavigationBar } from '@/components/NavigationBar';
import { usePostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { useQuery } from '@/platform/navigation';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { LoadingRow, useBriefRefreshing } from '@/ui/CollapsibleTabs';
import { useRows } from '@/utils/loading/useRows';

import { readVideoTag, VideoGrid } from '../circle/videos/VideoGrid';

export default function OpenCoursesPage() {
  const { topicType, switchTab } = useQuery<'/pages/station/open-course'>();
  const tags = useRows(() => Api.openCourseTabList({ check_type: topicType || '1' }), readVideoTag);
  // Stays `undefined` until the user picks a tab, so the tab named in the address can still take
  // effect when the tags arrive late.
  const [chosenTab, setChosenTab] = useState<number>();
  // Compared as numbers, so '054' finds the tag with the id '54'.
  const namedTab = switchTab ? tags.findIndex(({ id }) => Number(id) === Number(switchTab)) : -1;
  // A tab chosen by hand wins, even index 0, since `??` passes over only null and undefined. An
  // unknown tag gives -1, which becomes the first tab.
  const currentTab = chosenTab ?? Math.max(0, namedTab);
  const [refreshing, showRefreshing] = useBriefRefreshing();

  return (
    <>
      <NavigationBar title="公开课" />
      {tags.length > 0 && (
        <TitledTabs
          titles={tags.map(({ name }) => name)}
          strip={{ scroll: true, titleFontSize: 28, titleFontSizeActive: 28 }}
          index={currentTab}
          onIndexChange={setChosenTab}
          renderPage={(index) => <Courses tabId={tags[index]?.id ?? ''} isCurrent={index === currentTab} />}
          refreshing={refreshing}
          onRefresh={showRefreshing}
        />
      )}
    </>
  );
}

function Courses({ tabId, isCurrent }: { tabId: string; isCurrent: boolean }) {
  const videos = usePostList({
    requestMethod: Api.courseTabVideoList,
    requestData: { tabId },
    isHandleRefresh: false,
  });

  // A list that already has videos is kept when its tab is shown again; an empty one is requested
  // anew.
  useWhen(isCurrent, () => videos.data.length === 0 && videos.getData('refresh'));

  return (
    <VideoGrid
      loader={videos}
      onEndReachedThreshold={0.5}
      loading={null}
      empty={null}
      footer={<LoadingRow />}
    />
  );
}
