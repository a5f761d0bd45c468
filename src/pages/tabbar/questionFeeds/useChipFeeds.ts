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
  type: string;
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
  return {
    title,
    type,
    feed: createPostFeed((page) => Api.qaPosts({ page, type }), { endsAtEmptyPage: true }),
  };
}

const readTabs = (data: unknown) => rowsIn(data).map(TabConfig.parseJson);

function createChipFeeds() {
  const state = observed({ chips: [] as readonly ChipFeed[], current: 0 });
  const tabs = createLoaded({ request: () => Api.homeTabList({ type: QA_TABS }), read: readTabs });

  function show(chips: readonly ChipFeed[], current: number) {
    state.set({ chips, current });
    const feed = chips[current]?.feed;
    if (feed?.isEmpty()) void feed.loadFirst();
  }

  /** The current chip keeps its posts until newer ones have come. The others begin anew when they are chosen. */
  function take(newTabs: readonly TabConfig[] | undefined) {
    if (!newTabs) return;
    const { chips, current } = state.get();
    const kept = chips[current];
    const fresh = newTabs.map((tab) => (tab.type === kept?.type ? kept : chipOf(tab)));
    if (kept && !kept.feed.isEmpty()) void kept.feed.refresh();
    show(fresh, current < fresh.length ? current : 0);
  }

  const actions = {
    /** Loads the chip's first page if it has no posts. */
    select: (position: number) => show(state.get().chips, position),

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
