import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Animated, View } from 'react-native';

import { useClose } from '@/platform/navigation';
import { Pager } from '@/platform/Pager';
import { createStyles } from '@/platform/size';

import { Refreshing } from './Refreshing';
import { createHeaderDrag, SlidingHeader } from './SlidingHeader';
import { createTabLists } from './tabLists';
import { TabContext, type Tabs, TabsContext } from './useTabScroll';

export { LoadingRow, Refreshing, useBriefRefreshing } from './Refreshing';
export { useTabScroll } from './useTabScroll';

export interface CollapsibleTabsHandle {
  /** Scrolls one tab's list to its top, or those of all. */
  scrollToTop: (index?: number) => void;
}

interface CollapsibleTabsProps {
  count: number;
  index: number;
  /** A swipe has come to rest on another tab. */
  onIndexChange: (index: number) => void;
  /** Mostly a `TabStrip`, which takes the `position`. */
  renderBar: (position: Animated.Value) => ReactNode;
  /** Called once the tab first comes into view. Its list takes `{...useTabScroll()}`. */
  renderPage: (index: number) => ReactNode;
  /** Draws every tab at the start, not only once it comes into view. */
  drawsAll?: boolean;
  /** Scrolls away with the current list, while the bar stays. Give one always or never. */
  header?: ReactNode;
  /** How much of the header stays too, as room for a bar that floats above it; in the phone's own units. */
  pinnedHeight?: number;
  /** Under a header it follows the current list's offset, for what fades as the header goes. */
  scrolled?: Animated.Value;
  refreshing?: boolean;
  /** The refresh row shows the spinner alone. */
  refreshesWordless?: boolean;
  /** Without it, there is no pulling down. */
  onRefresh?: () => void;
  /** How far the header must be pulled for that. A pull on a list keeps the phone's own distance. */
  pullDistance?: number;
  /** The current list has come to rest so far down. */
  onScrollRest?: (offset: number) => void;
  ref?: Ref<CollapsibleTabsHandle>;
}

/** Lists side by side under one tab bar, each keeping its own place. */
export function CollapsibleTabs(props: CollapsibleTabsProps) {
  const { count, index, onIndexChange, renderBar, renderPage, header, pinnedHeight = 0 } = props;
  const { refreshing = false, onRefresh, onScrollRest, ref } = props;
  const [position] = useState(() => new Animated.Value(index));
  const [ownScrolled] = useState(() => new Animated.Value(0));
  const [lists] = useState(() => createTabLists(index));
  const [drag] = useState(() => createHeaderDrag(lists, props.pullDistance));
  const [heights, setHeights] = useState({ header: 0, bar: 0 });
  const [frameHeight, setFrameHeight] = useState(0);
  const scrolled = props.scrolled ?? ownScrolled;
  const hideable = Math.max(0, heights.header - pinnedHeight);

  useImperativeHandle(ref, () => ({ scrollToTop: lists.scrollToTop }));
  useEffect(() => lists.follow(index, hideable, scrolled), [lists, index, hideable, scrolled]);
  useClose(() => {
    lists.stop();
    drag.stopGlide();
  });

  const underHeader = header
    ? {
        scrolled,
        current: index,
        paddingTop: heights.header + heights.bar,
        minHeight: frameHeight + hideable,
      }
    : undefined;
  const tabs: Tabs = { lists, header: underHeader, onRefresh, onScrollRest };

  const pages = (
    <TabsContext value={tabs}>
      <Pager
        count={count}
        index={index}
        position={position}
        keep={props.drawsAll ? 'all' : 'visited'}
        onIndexChange={onIndexChange}
        onDragStart={lists.alignAll}
        renderPage={(page) => <TabContext value={page}>{renderPage(page)}</TabContext>}
      />
    </TabsContext>
  );

  if (!header) {
    return (
      <View style={styles.fill}>
        {renderBar(position)}
        <Refreshing refreshing={refreshing} wordless={props.refreshesWordless}>
          {pages}
        </Refreshing>
      </View>
    );
  }

  return (
    <Refreshing refreshing={refreshing} wordless={props.refreshesWordless} isAtScreenTop={pinnedHeight > 0}>
      <View
        style={styles.fill}
        onLayout={({ nativeEvent: { layout } }) => {
          // A hidden page has no size, and a short list would lose its place for that.
          if (layout.height > 0) setFrameHeight(layout.height);
        }}
        onTouchStart={drag.stopGlide}
      >
        {heights.header > 0 && pages}
        <SlidingHeader
          drag={drag}
          scrolled={scrolled}
          hideable={hideable}
          bar={renderBar(position)}
          onMeasure={setHeights}
          onPull={onRefresh}
        >
          {header}
        </SlidingHeader>
      </View>
    </Refreshing>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
});
