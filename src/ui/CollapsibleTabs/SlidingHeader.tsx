/*
 * Draws the header and tab bar over the lists and turns drags on them into scrolling of the
 * current list. The drag never moves the header itself: it scrolls the list, the list's reported
 * offset drives `scrolled`, and `scrolled` shifts the header. A release either tells `pulled`,
 * which `SlidingHeader` passes to `onPull`, or lets the list glide on.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, PanResponder, View } from 'react-native';

import { defineEvent, useEvent } from '@/platform/events';
import { hearsWheel } from '@/platform/mouseWheel';
import { createStyles } from '@/platform/size';

import type { TabLists } from './tabLists';

const DRAG_BEGINS_AT = 8;
const PULL_REFRESHES_AT = 80;

/** The header lies over the lists and takes their touches, so it scrolls the current one itself. */
export function createHeaderDrag(lists: TabLists, pullDistance = PULL_REFRESHES_AT) {
  const pulled = defineEvent('pulled');
  const glide = new Animated.Value(0);
  let start = 0;

  const { panHandlers } = PanResponder.create({
    // Captures the move before the header's children get it, but only when it is mainly vertical:
    // dx 3, dy 10 is taken, dx 12, dy 10 is not.
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
      Math.abs(dy) > Math.max(DRAG_BEGINS_AT, Math.abs(dx)),
    onPanResponderGrant: () => {
      start = lists.offset();
    },
    onPanResponderMove: (_, { dy }) => lists.scrollTo(start - dy),
    onPanResponderTerminationRequest: () => false,
    onPanResponderRelease: (_, { dy, vy }) => {
      // Only the way past the list's top counts: from offset 30, a drag of 110 down is a pull of
      // 80.
      if (dy - start >= pullDistance) return pulled.tell();
      // Set before the listener is added, so the glide starts from where the list stands.
      glide.setValue(lists.offset());
      const following = glide.addListener(({ value }) => lists.scrollTo(value));
      // Negated, since a finger moving up raises the offset.
      Animated.decay(glide, { velocity: -vy, useNativeDriver: false }).start(() =>
        glide.removeListener(following),
      );
    },
  });

  return {
    pulled,
    handlers: { ...panHandlers, ...hearsWheel((distance) => lists.scrollTo(lists.offset() + distance)) },
    stopGlide: () => glide.stopAnimation(),
  };
}

interface SlidingHeaderProps {
  drag: ReturnType<typeof createHeaderDrag>;
  scrolled: Animated.Value;
  hideable: number;
  bar: ReactNode;
  children: ReactNode;
  onMeasure: (heights: { header: number; bar: number }) => void;
  onPull?: () => void;
}

export function SlidingHeader({
  drag,
  scrolled,
  hideable,
  bar,
  children,
  onMeasure,
  onPull,
}: SlidingHeaderProps) {
  const [headerHeight, setHeaderHeight] = useState(0);
  const [barHeight, setBarHeight] = useState(0);
  const tell = useEffectEvent(onMeasure);
  useEffect(() => {
    // A hidden page has no size, and must not lose its lists for that.
    if (headerHeight > 0) tell({ header: headerHeight, bar: barHeight });
  }, [headerHeight, barHeight]);
  useEvent(drag.pulled, () => onPull?.());

  // At least 1, so that the input range still rises when nothing can be hidden.
  const translateY = scrolled.interpolate({
    inputRange: [0, Math.max(1, hideable)],
    outputRange: [0, -hideable],
    extrapolate: 'clamp',
  });

  return (
    <Animated.View
      testID="sliding-header"
      {...drag.handlers}
      style={[styles.header, { transform: [{ translateY }] }]}
    >
      <View onLayout={(event) => setHeaderHeight(event.nativeEvent.layout.height)}>{children}</View>
      <View onLayout={(event) => setBarHeight(event.nativeEvent.layout.height)}>{bar}</View>
    </Animated.View>
  );
}

const styles = createStyles({
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
});
