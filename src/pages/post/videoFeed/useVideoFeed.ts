import { useEffect, useState } from 'react';

import { fields } from '@/base/fields';
import { usePagedListLoader } from '@/components/PagedList/PagedListLoader';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { type Observed, observed } from '@/platform/observed';
import { Api } from '@/services/api';

const VIDEO_RULE = 1;

/** A post of the feed with what outlasts its screen, which exists only near the one in view. */
export interface Clip {
  post: Post;
  isPaused: Observed<boolean>;
  /** From 0 to 100. */
  percentPlayed: Observed<number>;
}

const readClip = (json: unknown): Clip => ({
  post: Post.parseJson(json),
  isPaused: observed(false),
  percentPlayed: observed(0),
});

/**
 * The tapped video and those recommended after it, as a loop. The tapped one stands at the end of the first page
 * and the loop starts on it: so it is seen first, and once more before the second page.
 */
export function useVideoFeed(postId: string) {
  const [position, setPosition] = useState<number>();

  function readPage(data: unknown) {
    const page = fields(data).list('data', readClip);
    if (position !== undefined || page.length === 0) return page;
    setPosition(page.length - 1);
    return [...page.slice(1), ...page.slice(0, 1)];
  }

  const {
    data: clips,
    getData,
    setData,
  } = usePagedListLoader({
    requestMethod: Api.homePostList,
    requestData: { rule: VIDEO_RULE, postId },
    handleData: readPage,
  });

  usePostEvents(Post, {
    changed: (post) =>
      setData((all) => all.map((clip) => (clip.post.id === post.id ? { ...clip, post } : clip))),
  });

  // A lone video cannot be swiped, so no rest would ever ask for more.
  const isLone = clips.length === 1;
  useEffect(() => {
    if (isLone) getData('more');
  }, [isLone, getData]);

  function restAt(index: number) {
    setPosition(index);
    if (index === clips.length - 1) getData('more');
  }

  return { clips, position: position ?? 0, restAt };
}
