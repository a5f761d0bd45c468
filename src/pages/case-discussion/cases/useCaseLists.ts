import { useEffect, useState } from 'react';

import { createPagedListLoader, type PagedListOptions } from '@/components/PagedList';
import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import { useAskAgain, useOpen } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import type { Api } from '@/services/api';
import { postsIn } from '@/utils/posts/postFeed';

type CaseParams = Parameters<typeof Api.newHomeList>[0] & Parameters<typeof Api.circlePostList>[0];
/** What a tab sends besides `page`. */
export type CaseChoice = Partial<CaseParams>;

export interface CaseTab {
  /** A tab keeps its posts for as long as its key stays. */
  key: string;
  title: string;
  source: Pick<PagedListOptions<Post, CaseParams>, 'requestMethod' | 'requestData' | 'endless'>;
}

export type CaseLists = ReturnType<typeof createCaseLists>;

function createCaseLists() {
  const loaders = new Map<string, ReturnType<typeof createPagedListLoader<Post, CaseParams>>>();
  return {
    /** Creates the loader when its tab is first shown. */
    loaderOf({ key, source }: CaseTab) {
      const loader = loaders.get(key) ?? createPagedListLoader({ ...source, handleData: postsIn });
      loaders.set(key, loader);
      return loader;
    },

    keepOnly(tabs: readonly CaseTab[]) {
      for (const key of loaders.keys()) if (!tabs.some((tab) => tab.key === key)) loaders.delete(key);
    },

    refreshAll: () => loaders.forEach(({ operations }) => operations.getData('refresh')),

    changeAll: (change: (posts: readonly Post[]) => Post[]) =>
      loaders.forEach(({ operations }) => operations.setData(change)),
  };
}

/** Holds the posts of all tabs above `CaseTabs`, whose pages are mounted anew whenever the tabs change. */
export function useCaseLists(tabs: readonly CaseTab[]) {
  const [lists] = useState(createCaseLists);
  useEffect(() => lists.keepOnly(tabs), [lists, tabs]);
  usePostEvents(Post, inList(lists.changeAll));
  return lists;
}

export interface CaseListProps {
  lists: CaseLists;
  tab: CaseTab;
}

/** One tab's loader, for a `PostList`. It asks for the first page unless it holds posts already. */
export function useCaseList(lists: CaseLists, tab: CaseTab) {
  const [{ state, operations, askAgain }] = useState(() => lists.loaderOf(tab));
  useOpen(() => state.get().data.length === 0 && operations.getData('refresh'));
  useAskAgain(askAgain);
  return { ...useObserved(state), ...operations };
}
