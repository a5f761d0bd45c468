import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type DimensionValue, ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

import { color, space } from '@/base/tokens';
import { Tap } from '@/components/Tap';
import { Text } from '@/components/Text';
import { createStyles, px, pxTransform } from '@/platform/size';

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
  containerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<TabStripHandle>;
}

export function TabStrip({
  titles,
  current = 0,
  onChange,
  goToPage,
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
  containerStyle,
  contentContainerStyle,
  ref,
}: TabStripProps) {
  useImperativeHandle(ref, () => ({ goToPage: (index) => goToPage?.(index) }));
  const row = useRef<ScrollView>(null);
  const [rowWidth, setRowWidth] = useState(0);
  const [middles, setMiddles] = useState<Record<number, number>>({});
  const middleInView = middles[scrollToIndex ?? current];

  useEffect(() => {
    if (middleInView && rowWidth) row.current?.scrollTo({ x: Math.max(0, middleInView - rowWidth / 2) });
  }, [middleInView, rowWidth]);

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
          if (scroll) setMiddles((known) => ({ ...known, [index]: layout.x + layout.width / 2 }));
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
        {selected && (
          <View style={[topicTab ? styles.underline : styles.bar, { backgroundColor: indicatorColor }]} />
        )}
      </Tap>
    );
  });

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
        </ScrollView>
      ) : (
        tabs
      )}
    </View>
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
  underline: { position: 'absolute', bottom: 0, left: 0, right: 0, height: 1 },
});
