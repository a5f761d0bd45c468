import { PagedList } from '@/components/PagedList';
import { PostList } from '@/components/PostList';
import { usePageScroll, useReachBottom } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';

import { renderFoundUser } from '../results/SearchUserItem';
import type { useLiveSearch } from './useLiveSearch';

/** The rows of the tab in view and nothing around them, as the page's scroll container. */
export function LiveResults({ search }: { search: ReturnType<typeof useLiveSearch> }) {
  const { tab, lists, loadMore } = search;
  useReachBottom(loadMore);

  const bare = {
    ...usePageScroll(),
    footer: null,
    loading: null,
    empty: null,
    pullDown: false,
    keyboardDismissMode: 'on-drag' as const,
    contentContainerStyle: { paddingBottom: useSafeArea().bottom },
    // A first page that does not fill the screen cannot be scrolled to its bottom.
    onEndReached: lists[tab].loadingType === 'nomore' ? undefined : loadMore,
  };

  if (tab === '用户') return <PagedList {...bare} loader={lists[tab]} renderItem={renderFoundUser} />;
  return <PostList key={tab} {...bare} loader={lists[tab]} />;
}
