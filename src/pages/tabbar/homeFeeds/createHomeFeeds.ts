import type { RawQuery } from '@/base/query';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { observed } from '@/platform/observed';
import { Api } from '@/services/api';
import { EventStatistics } from '@/utils/EventStatistics';
import { createLoaded } from '@/utils/loading/createLoaded';
import { createPostFeed } from '@/utils/posts/postFeed';

import type { TopDown } from '../homeSections/createTopDown';
import { HOME_TABS, HomeTab } from './homeTabs';

const HOME_TAB_LIST = 1;
const FOLLOW_TAB_STATISTICS = '1';
const STALE_AFTER_MS = 30 * 60_000;

export type HomeFeeds = ReturnType<typeof createHomeFeeds>;

/** Which tab is current, and the posts of the first two. */
export function createHomeFeeds(inPlace: TopDown) {
  const currentTab = observed<number>(HomeTab.recommend);
  const tabs = createLoaded({
    request: () => Api.homeTabList({ type: HOME_TAB_LIST }),
    read: () => true,
  });
  const hasTabs = () => tabs.held().value === true;
  const follow = createPostFeed((page) => Api.userFollowPostList({ type: '1', page }));
  const recommend = createPostFeed((page) => inPlace('posts', Api.homePostList({ rule: 0, page })), {
    neverEmptied: true,
  });
  const top = createPostFeed(() => inPlace('pinned', Api.getRecommendTopPostList()));
  let refreshedAt = 0;
  let heldPush: RawQuery | undefined;

  async function loadTabs() {
    const answer = await tabs.answer();
    if (!answer?.fresh) return;
    void follow.loadFirst();
    if (heldPush) followPush(heldPush);
  }

  /** Pinned posts come in time for the others or not at all: they would push away what the member sees by then. */
  async function loadRecommended(load: () => Promise<boolean> | undefined) {
    const loaded = load();
    if (!loaded) return false;
    void top.refresh();
    const isFresh = await loaded;
    if (!recommend.isEmpty()) top.giveUp();
    return isFresh;
  }

  async function refreshRecommended(load: () => Promise<boolean>) {
    if (await loadRecommended(load)) refreshedAt = Date.now();
  }

  function select(tab: number) {
    if (tab === currentTab.get() || !HOME_TABS[tab]) return;
    currentTab.set(tab);
    if (!hasTabs()) return;
    if (tab === HomeTab.follow) {
      if (follow.isEmpty()) void follow.loadFirst();
      void EventStatistics.eventStore({ type: FOLLOW_TAB_STATISTICS });
    } else if (tab === HomeTab.recommend && recommend.isEmpty()) {
      void loadRecommended(recommend.loadNext);
    }
  }

  function followPush(query: RawQuery) {
    heldPush = hasTabs() ? undefined : query;
    if (heldPush) return;
    const named = HOME_TABS.findIndex(({ type }) => type === query.tabType);
    select(named < 0 ? HomeTab.recommend : named);
    if (query.postId) open('/pages/post/index', { postId: query.postId });
  }

  const feedOf = (tab: number) => [follow, recommend][tab];

  return {
    currentTab,
    tabs: tabs.state,
    followPosts: follow.posts,
    recommendPosts: recommend.posts,
    topPosts: top.posts,
    loadTabs,
    select,
    followPush,

    loadMore(tab: number) {
      const feed = feedOf(tab);
      if (feed && tab === currentTab.get() && !feed.isEmpty()) void feed.loadNext();
    },

    async pullDown() {
      if (!hasTabs()) await loadTabs();
      if (!hasTabs()) return;
      if (currentTab.get() === HomeTab.follow) void follow.refresh();
      else if (currentTab.get() === HomeTab.recommend) void refreshRecommended(recommend.refresh);
    },

    askForMissing() {
      if (!hasTabs()) void loadTabs();
      void follow.askForMissing();
      if (recommend.isEmpty()) void loadRecommended(recommend.askForMissing);
      else void recommend.askForMissing();
    },

    /**
     * Replaces the recommended posts by their next page, at the start and after half an hour. Returns whether there
     * are any to replace.
     */
    refreshIfStale() {
      if (Date.now() - refreshedAt <= STALE_AFTER_MS) return false;
      void refreshRecommended(recommend.skipToNext);
      select(HomeTab.recommend);
      return !recommend.isEmpty();
    },

    replace: (post: Post) => [follow, recommend, top].forEach((list) => list.replace(post)),

    drop: (post: Post) => [follow, recommend, top].forEach((list) => list.drop(post)),

    insert(post: Post) {
      if (post.isQuestion) top.putFirst(post);
      follow.putFirst(post);
    },
  };
}
