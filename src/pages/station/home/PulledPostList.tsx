import type { ReactElement } from 'react';

import { PostList, type PostListProps } from '@/components/PostList';
import { useTabsInHeader } from '@/components/TabStrip/useTabsInHeader';
import { PullDownControl } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { useBriefRefreshing } from '@/ui/CollapsibleTabs';

import { EndRoom } from '../../circle/lists/footers';

interface PulledPostListProps extends PostListProps {
  /** It ends in the page's tabs. */
  header: ReactElement;
  /** The pull-down's spinner also goes with the response, if that comes within its second. */
  endsWithResponse?: boolean;
}

/** A station's whole page as one list, without a footer or an empty view. A pull-down spins for a second. */
export function PulledPostList({ endsWithResponse = false, header, ...list }: PulledPostListProps) {
  const { refreshLoading, getData } = list.loader;
  const [isPulled, showPulled] = useBriefRefreshing();
  const { top } = useSafeArea();

  function pullDown() {
    showPulled();
    getData('refresh');
  }

  return (
    <PostList
      pullDown={false}
      refreshControl={
        <PullDownControl
          refreshing={isPulled && (refreshLoading || !endsWithResponse)}
          progressViewOffset={top}
          onRefresh={pullDown}
        />
      }
      loading={isPulled ? null : undefined}
      empty={null}
      footer={<EndRoom />}
      {...useTabsInHeader(header)}
      {...list}
    />
  );
}
