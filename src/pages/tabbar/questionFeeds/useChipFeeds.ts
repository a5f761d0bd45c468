import { useState } from 'react';

import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { TabConfig } from '@/models/TabConfig';
import { useAskAgain, useOpen } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { EventStatistics } from '@/utils/EventStatistics';
import { createLoaded } from '@/utils/loading/createLoaded';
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

const readChips = (data: unknown): readonly ChipFeed[] => rowsIn(data).map(TabConfig.parseJson).map(chipOf);

function createChipFeeds() {
  const state = observed({ chips: [] as readonly ChipFeed[], current: 0 });
  const tabs = createLoaded({ request: () => Api.homeTabList({ type: QA_TABS }), read: readChips });

  function show(chips: readonly ChipFeed[], current: number) {
    state.set({ chips, current });
    const feed = chips[current]?.feed;
    if (feed?.isEmpty()) void feed.loadFirst();
  }

  function take(chips: readonly ChipFeed[] | undefined) {
    const { current } = state.get();
    if (chips) show(chips, current < chips.length ? current : 0);
  }

  const actions = {
    /** Loads the chip's first page if it has no posts. */
    select: (position: number) => show(state.get().chips, position),

    /** Every chip gets a new feed, so that a page still on its way lands in one that nobody draws. */
    reload: async () => take(await tabs.reload()),

    async askForMissing() {
      const { chips, current } = state.get();
      if (tabs.held().status === 'come') void chips[current]?.feed.askForMissing();
      else take((await tabs.answer())?.fresh);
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
  useAskAgain(actions.askForMissing);
  usePostEvents(Post, {
    changed: (post) => chips.forEach(({ feed }) => feed.replace(post)),
    deleted: (post) => chips.forEach(({ feed }) => feed.drop(post)),
  });

  return { chips, current, ...actions };
}
