import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { Animated } from 'react-native';

import { RowKey } from './doubleTap/usePress';
import { HAS_NATIVE_DRIVER } from './motion';

export type ListHandle<Item> = FlashListRef<Item>;
export type ListProps<Item> = FlashListProps<Item> & {
  ref?: Ref<ListHandle<Item>>;
  /** Follows how far the list is scrolled, frame by frame. Give one always or never. */
  offset?: Animated.Value;
};

const FollowedList = Animated.createAnimatedComponent(FlashList) as unknown as typeof FlashList;

// Left on, it would keep a row that is put in at the top out of sight.
const STAY_AT_OFFSET = { disabled: true };

/** Most records have an id. A list of others should give a `keyExtractor` if a tap can remove a row. */
const keyById = (item: unknown, index: number) =>
  String((typeof item === 'object' && item && 'id' in item && item.id) || index);

/**
 * A list that holds views only for the rows in sight. It reuses them for other items, so a row's own state
 * must follow its item.
 */
export function List<Item>({ offset, onScroll, renderItem, ...props }: ListProps<Item>) {
  const Rows = offset ? FollowedList : FlashList;
  const follow = offset
    ? Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
        useNativeDriver: HAS_NATIVE_DRIVER,
        listener: onScroll,
      })
    : onScroll;
  const keyOf = props.keyExtractor ?? keyById;
  const renderRow: typeof renderItem =
    renderItem && ((row) => <RowKey value={keyOf(row.item, row.index)}>{renderItem(row)}</RowKey>);
  return (
    <Rows
      onScroll={follow}
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={STAY_AT_OFFSET}
      {...props}
      renderItem={renderRow}
    />
  );
}
