import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import {
  Animated,
  type DimensionValue,
  ScrollView,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles, px, pxTransform } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export interface TabStripHandle {
  goToPage: (index: number) => void;
}

/** Unlike everywhere else, its sizes are units of a 750-wide design. */
interface TabStripProps {
  titles: readonly string[];
  /** The page holds the selection: a tap only reports. */
  current?: number;
  onChange?: (index: number) => void;
  /** Turns the tab views; called after `onChange`. */
  goToPage?: (index: number) => void;
  /** Where the tab views stand, as a pager tells it: the short bar then moves with them. */
  position?: Animated.Value;
  /** Each tab is as wide as its title and the row scrolls; otherwise the tabs share the width. */
  scroll?: boolean;
  /** The tab that a scrolling row keeps in view; the current one unless given. */
  scrollToIndex?: number;
  /** A line under the whole tab instead of the short bar. */
  topicTab?: boolean;
  width?: number;
  height?: number;
  /** A width such as "100%", instead of `width`. */
  wrapWidth?: DimensionValue;
  titleFontSize?: number;
  titleFontSizeActive?: number;
  /** The room between two titles of a scrolling row. */
  tabPadding?: number;
  textColor?: string;
  activeTextColor?: string;
  indicatorColor?: string;
  /** The short bar's size, in place of the usual one. */
  indicatorStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<TabStripHandle>;
}

export function TabStrip({
  titles,
  current = 0,
  onChange,
  goToPage,
  position,
  scroll = false,
  scrollToIndex,
  topicTab = false,
  width = 750,
  height = 90,
  wrapWidth,
  titleFontSize = 30,
  titleFontSizeActive = 30,
  tabPadding = 44,
  textColor = '#2E2D2D',
  activeTextColor = color.black,
  indicatorColor = color.teal,
  indicatorStyle,
  containerStyle,
  contentContainerStyle,
  ref,
}: TabStripProps) {
  useImperativeHandle(ref, () => ({ goToPage: (index) => goToPage?.(index) }));
  const row = useRef<ScrollView>(null);
  const [rowWidth, setRowWidth] = useState(0);
  const [places, setPlaces] = useState<Places>({});
  const middles = middlesOf(places, titles.length);
  const slides = position && !topicTab && middles.length > 1;
  const inView = places[scrollToIndex ?? current];
  const middleInView = inView && inView.x + inView.width / 2;

  useEffect(() => {
    if (middleInView && rowWidth) row.current?.scrollTo({ x: Math.max(0, middleInView - rowWidth / 2) });
  }, [middleInView, rowWidth]);

  const indicator = [{ backgroundColor: indicatorColor }, indicatorStyle];
  const tabs = titles.map((title, index) => {
    const selected = index === current;
    const size = (selected ? titleFontSizeActive : titleFontSize) / 2;
    return (
      <Tap
        // A browser tells of a new size but not of a new place, so other titles get new tabs.
        key={`${index} of ${titles.length}`}
        role="tab"
        aria-selected={selected}
        feedback="none"
        onPress={() => {
          onChange?.(index);
          goToPage?.(index);
        }}
        onLayout={({ nativeEvent: { layout } }) => {
          // A hidden page has no size.
          if ((scroll || position) && layout.width > 0) setPlaces((known) => ({ ...known, [index]: layout }));
        }}
        style={[styles.tab, scroll ? { paddingHorizontal: px(tabPadding / 4) } : styles.share]}
      >
        <Text
          numberOfLines={1}
          weight={selected ? '700' : '400'}
          style={{
            fontSize: pxTransform(size),
            lineHeight: pxTransform(size * 1.4),
            color: selected ? activeTextColor : textColor,
          }}
        >
          {title}
        </Text>
        {selected && !slides && <View style={[topicTab ? styles.underline : styles.bar, indicator]} />}
      </Tap>
    );
  });

  const slidingBar = slides && <SlidingBar position={position} middles={middles} style={indicator} />;

  return (
    <View
      role="tablist"
      style={[styles.strip, { width: wrapWidth ?? px(width / 2), height: px(height / 2) }, containerStyle]}
    >
      {scroll ? (
        <ScrollView
          ref={row}
          horizontal
          showsHorizontalScrollIndicator={false}
          onLayout={(event) => setRowWidth(event.nativeEvent.layout.width)}
          contentContainerStyle={[
            { paddingHorizontal: px(Math.max(0, space.gutter - tabPadding / 4)) },
            contentContainerStyle,
          ]}
        >
          {tabs}
          {slidingBar}
        </ScrollView>
      ) : (
        <>
          {tabs}
          {slidingBar}
        </>
      )}
    </View>
  );
}

type Places = Record<number, { x: number; width: number }>;

/** Added up from the widths, since a tab that a bolder neighbour pushes aside does not tell. None until all are known. */
function middlesOf(places: Places, count: number) {
  const middles: number[] = [];
  let left = places[0]?.x ?? 0;
  for (let index = 0; index < count; index++) {
    const place = places[index];
    if (!place) return [];
    middles.push(left + place.width / 2);
    left += place.width;
  }
  return middles;
}

function SlidingBar({
  position,
  middles,
  style,
}: {
  position: Animated.Value;
  middles: number[];
  style: StyleProp<ViewStyle>;
}) {
  const translateX = position.interpolate({
    inputRange: middles.map((_, index) => index),
    outputRange: middles,
    extrapolate: 'clamp',
  });
  return (
    <Animated.View style={[styles.sliding, { transform: [{ translateX }] }]}>
      <View style={[styles.bar, style]} />
    </Animated.View>
  );
}

const styles = createStyles({
  strip: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
    backgroundColor: color.white,
  },
  tab: { alignItems: 'center', justifyContent: 'center' },
  share: { flex: 1 },
  bar: { position: 'absolute', bottom: 0, width: 15, height: 3, borderRadius: 1.5 },
  sliding: {
    position: 'absolute',
    left: -20,
    bottom: 0,
    width: 40,
    height: 3,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  underline: { position: 'absolute', bottom: 0, left: 0, right: 0, height: 1 },
});
