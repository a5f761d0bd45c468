import { useState } from 'react';

import { createTurns } from '@/base/turns';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { TabConfig } from '@/models/TabConfig';
import { useOpen } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { Api } from '@/services/api';
import { attempt, rowsOf, succeeded } from '@/services/response';
import { EventStatistics } from '@/utils/EventStatistics';
import { createPostFeed, type PostFeed } from '@/utils/posts/postFeed';

const QA_TABS = 3;

export interface ChipFeed {
  title: string;
  /** Its posts are drawn with `useChipPosts`. */
  feed: PostFeed;
}

/** The statistics type of a card in a question-and-answer feed: only the first two have one. */
export const qaSourceAt = (position: number) =>
  [EventStatistics.type.RECOMMEND_QA_INDEX, EventStatistics.type.RECOMMEND_Q_INDEX][position];

const noPosts = observed<readonly Post[]>([]);

/** The posts of a chip's feed; none until the chips have come. */
export const useChipPosts = (feed: PostFeed | undefined) => useObserved(feed?.posts ?? noPosts);

function chipOf({ title, type }: TabConfig): ChipFeed {
  return { title, feed: createPostFeed((page) => Api.qaPosts({ page, type }), { endsAtEmptyPage: true }) };
}

function createChipFeeds() {
  const state = observed({ chips: [] as readonly ChipFeed[], current: 0 });
  const takeTurn = createTurns();

  function show(chips: readonly ChipFeed[], current: number) {
    state.set({ chips, current });
    const feed = chips[current]?.feed;
    if (feed?.isEmpty()) void feed.loadFirst();
  }

  const actions = {
    /** Loads the chip's first page if it has no posts. */
    select: (position: number) => show(state.get().chips, position),

    /** Every chip gets a new feed, so that a page still on its way lands in one that nobody draws. */
    async reload() {
      const isNewest = takeTurn();
      const response = await attempt(Api.homeTabList({ type: QA_TABS }));
      if (!succeeded(response) || !isNewest()) return;
      const chips = rowsOf(response).map(TabConfig.parseJson).map(chipOf);
      const { current } = state.get();
      show(chips, current < chips.length ? current : 0);
    },

    /** Puts a post at the top of the first chip. */
    putFirst: (post: Post) => state.get().chips[0]?.feed.putFirst(post),
  };
  return { state, actions };
}

export type ChipFeeds = ReturnType<typeof useChipFeeds>;

/** The categories of questions and answers, each with a feed that follows changed and deleted posts. */
export function useChipFeeds() {
  const [{ state, actions }] = useState(createChipFeeds);
  const { chips, current } = useObserved(state);

  useOpen(actions.reload);
  usePostEvents(Post, {
    changed: (post) => chips.forEach(({ feed }) => feed.replace(post)),
    deleted: (post) => chips.forEach(({ feed }) => feed.drop(post)),
  });

  return { chips, current, ...actions };
}
