import { useEffect, useEffectEvent, useState } from 'react';

import { usePage } from '@/platform/navigation';

import { SearchHomeType, useFoundPosts, useFoundUsers } from '../results/searchLoaders';

export const LIVE_TABS = ['全部', '用户', '病例'] as const;

export type LiveTab = (typeof LIVE_TABS)[number];

const TYPING_PAUSE_MS = 500;

const ON_DEMAND = { isHandleRefresh: false, endless: true };

/** The three lists of the live search. The one in view follows `text` after each pause in typing. */
export function useLiveSearch(text: string) {
  const page = usePage();
  const [tab, setTab] = useState<LiveTab>('全部');
  /** The text that the lists page through, which lags behind the box. */
  const [searched, setSearched] = useState('');
  const lists = {
    全部: useFoundPosts(SearchHomeType.all, searched, ON_DEMAND),
    用户: useFoundUsers(searched, ON_DEMAND),
    病例: useFoundPosts(SearchHomeType.cases, searched, ON_DEMAND),
  };

  function clear() {
    for (const each of LIVE_TABS) lists[each].clear();
  }

  function searchOn(shown: LiveTab) {
    if (text !== searched) {
      for (const other of LIVE_TABS) if (other !== shown) lists[other].clear();
    }
    setSearched(text);
    lists[shown].getData('refresh', { searchContent: text });
  }

  const onPause = useEffectEvent(() => (text ? searchOn(tab) : clear()));
  useEffect(() => page.later(TYPING_PAUSE_MS, () => onPause()), [page, text]);

  function chooseTab(chosen: LiveTab) {
    setTab(chosen);
    if (text && lists[chosen].data.length === 0) searchOn(chosen);
  }

  function loadMore() {
    if (text && lists[tab].data.length > 0) lists[tab].getData('more');
  }

  return { tab, lists, chooseTab, loadMore, clear };
}
