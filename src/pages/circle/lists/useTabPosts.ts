import { useLayoutEffect, useState } from 'react';

import { usePostList, withPinned } from '@/components/PostList';
import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import type { ApiResponse } from '@/services/response';

const NONE: readonly Post[] = [];

/**
 * One list for all tabs of a page: it empties and starts again whenever `tab` changes, and loads nothing while
 * `tab` is `undefined`. It has no end, so an empty page is asked for again. A post that it `takesCreated` stays on top,
 * although the server may have it in another tab, until `tab` changes or the server lists it here no more.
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
  });
  const [created, setCreated] = useState(NONE);
  const [createdIn, setCreatedIn] = useState(tab);
  if (createdIn !== tab) {
    setCreatedIn(tab);
    setCreated(NONE);
  }
  usePostEvents(Post, inList(setCreated, takesCreated));

  const { getData } = posts;
  // Before the frame is shown, so that one tab's posts never appear under the title of another.
  useLayoutEffect(() => {
    if (tab !== undefined) getData('restart');
  }, [tab, getData]);

  // What the server lists is the newest copy.
  const [listed, setListed] = useState(posts.data);
  if (created.length > 0 && listed !== posts.data) {
    setListed(posts.data);
    const copyIn = (rows: readonly Post[], { id }: Post) => rows.find((row) => row.id === id);
    setCreated((own) =>
      own.flatMap((post) => copyIn(posts.data, post) ?? (copyIn(listed, post) ? [] : post)),
    );
  }

  const shown = { ...posts, data: withPinned(posts.data, created) };
  return tab === undefined ? { ...shown, getData: () => {} } : shown;
}
