import { useLayoutEffect } from 'react';

import { usePostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import type { ApiResponse } from '@/services/response';

/**
 * One list for all tabs of a page: it empties and starts again whenever `tab` changes, and loads nothing while
 * `tab` is `undefined`. It has no end, so an empty page is asked for again.
 */
export function useTabPosts(
  tab: string | number | undefined,
  request: (page: number) => Promise<ApiResponse>,
  takesCreated?: (post: Post) => boolean,
) {
  const posts = usePostList({
    requestMethod: ({ page }: { page: number }) => request(page),
    isHandleRefresh: false,
    endless: true,
    takesCreated,
  });

  const { getData } = posts;
  // Before the frame is shown, so that one tab's posts never appear under the title of another.
  useLayoutEffect(() => {
    if (tab !== undefined) getData('restart');
  }, [tab, getData]);

  return tab === undefined ? { ...posts, getData: () => {} } : posts;
}
