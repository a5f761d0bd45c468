import { useEffect, useState } from 'react';

import { fields } from '@/base/fields';
import { usePagedListLoader } from '@/components/PagedList/PagedListLoader';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { userChanged } from '@/models/User';
import { useEvent } from '@/platform/events';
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
 * The tapped video and those recommended after it. The tapped one comes once more before the second page, and the
 * feed goes round once there are no more pages.
 */
export function useVideoFeed(postId: string) {
  const [position, setPosition] = useState(0);
  const { data, loadingType, getData, setData } = usePagedListLoader({
    requestMethod: Api.homePostList,
    requestData: { rule: VIDEO_RULE, postId },
    handleData: readPage,
    followsChanges: false,
  });

  function readPage(json: unknown): Clip[] {
    const page = fields(json).list('data', readClip);
    const isFirst = data.length === 0 && page.length > 1;
    return isFirst ? [...page, ...page.slice(0, 1)] : page;
  }

  usePostEvents(Post, {
    changed: (post) =>
      setData((all) => all.map((clip) => (clip.post.id === post.id ? { ...clip, post } : clip))),
  });

  useEvent(userChanged, (member) =>
    setData((all) => all.map((clip) => ({ ...clip, post: clip.post.withFollowed(member) }))),
  );

  // Also without a swipe: a lone video has none.
  useEffect(() => {
    if (data.length > 0 && position >= data.length - 2) getData('more');
  }, [data.length, position, getData]);

  const round = data.slice(1);
  const rounds = loadingType === 'nomore' && round.length > 0 ? Math.floor(position / round.length) : 0;
  const clips = [...data, ...Array.from({ length: rounds }, () => round).flat()];

  return { clips, position, restAt: setPosition };
}
