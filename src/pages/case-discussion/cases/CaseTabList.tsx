import { useIndicatedRefresh } from '@/components/PagedList';
import { PostItem } from '@/components/PostItem';
import { TabPostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import { PullDownControl } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Refreshing } from '@/ui/CollapsibleTabs';

import { type CaseListProps, useCaseList } from './useCaseLists';

const renderCase = (post: Post) => <PostItem post={post} inHomePage />;

/** One list of the case tab. A pull-down reloads this list alone, and shows until that has ended. */
export function CaseTabList({ lists, tab }: CaseListProps) {
  const cases = useCaseList(lists, tab);
  const { isIndicated, refresh } = useIndicatedRefresh(cases);

  return (
    <Refreshing refreshing={isIndicated}>
      <TabPostList
        loader={cases}
        renderPost={renderCase}
        loading={isIndicated ? null : undefined}
        refreshControl={<PullDownControl refreshing={false} onRefresh={refresh} />}
        // On iOS the pull is a bounce.
        bounces
        contentContainerStyle={styles.content}
      />
    </Refreshing>
  );
}

const styles = createStyles({
  // "写病例" never hides the last row.
  content: { paddingBottom: 70 },
});
