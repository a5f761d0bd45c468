import { type ReactElement, useState } from 'react';
import { View } from 'react-native';

import { List } from './List';
import { createStyles } from './size';

/** The part of a row that may still be out of sight when the row counts as reached. */
const NEARLY_IN_PLACE = 0.1;

export interface PagingListProps<Item> {
  data: readonly Item[];
  /** The row in view. Only the member moves the list, and it begins at the first row. */
  index: number;
  onIndexChange: (index: number) => void;
  renderRow: (item: Item, isInView: boolean) => ReactElement;
}

/** A list whose every row fills it: a swipe leads to the next row or to the one before. */
export function PagingList<Item>({ data, index, onIndexChange, renderRow }: PagingListProps<Item>) {
  const [height, setHeight] = useState(0);

  function follow(offset: number) {
    const place = offset / height;
    const nearest = Math.round(place);
    if (nearest !== index && Math.abs(place - nearest) < NEARLY_IN_PLACE) onIndexChange(nearest);
  }

  return (
    <View
      style={styles.fill}
      // A keyboard can make the window lower for a while, which must not reach the rows.
      onLayout={({ nativeEvent: { layout } }) => setHeight((known) => Math.max(known, layout.height))}
    >
      {height > 0 && (
        <List
          pagingEnabled
          scrollsToTop={false}
          showsVerticalScrollIndicator={false}
          drawDistance={height}
          data={data}
          renderItem={({ item, index: row }) => (
            <View aria-hidden={row !== index} style={{ height }}>
              {renderRow(item, row === index)}
            </View>
          )}
          onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
        />
      )}
    </View>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
});
