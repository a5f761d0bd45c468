import { createContext, use, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { PullDownControl } from '@/platform/navigation';

import type { Scrollable, TabLists } from './tabLists';

export interface Tabs {
  lists: TabLists;
  /** Only under a header, which lies over the top of every list. */
  header?: { scrolled: Animated.Value; current: number; paddingTop: number; minHeight: number };
  onRefresh?: () => void;
  onScrollRest?: (offset: number) => void;
}

export const TabsContext = createContext<Tabs | undefined>(undefined);
export const TabContext = createContext(0);

/** The props that make a `List` or a `PagedList` the list of its tab in `CollapsibleTabs`. */
export function useTabScroll() {
  const tabs = use(TabsContext);
  const tab = use(TabContext);
  const [unheeded] = useState(() => new Animated.Value(0));
  const hasSize = useRef(false);
  if (!tabs) throw new Error('useTabScroll works only inside a page of CollapsibleTabs');
  const { lists, header, onRefresh, onScrollRest } = tabs;

  return {
    ref: (list: Scrollable | null) => lists.hold(tab, list),
    onLoad: () => lists.drawn(tab),
    // `onLoad` waits for rows, but a list that is loading or empty must stand under the header too.
    onContentSizeChange: (_width: number, height: number) => {
      if (hasSize.current || height === 0) return;
      hasSize.current = true;
      if (header) lists.drawn(tab);
    },
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      // A hidden page reports that it stands at its top.
      if (nativeEvent.layoutMeasurement.height > 0)
        lists.moved(tab, nativeEvent.contentOffset.y, onScrollRest);
    },
    offset: header && (header.current === tab ? header.scrolled : unheeded),
    contentContainerStyle: header && { paddingTop: header.paddingTop, minHeight: header.minHeight },
    // It only takes the pull: the tabs show the refresh themselves, alike on every phone.
    refreshControl: onRefresh && (
      <PullDownControl refreshing={false} onRefresh={onRefresh} progressViewOffset={header?.paddingTop} />
    ),
    // On iOS the pull is a bounce.
    bounces: !!onRefresh,
    overScrollMode: 'never' as const,
    showsVerticalScrollIndicator: false,
  };
}
