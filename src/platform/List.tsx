import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';

export type ListHandle<Item> = FlashListRef<Item>;
export type ListProps<Item> = FlashListProps<Item> & { ref?: Ref<ListHandle<Item>> };

// Left on, it would keep a row that is put in at the top out of sight.
const STAY_AT_OFFSET = { disabled: true };

/**
 * A list that holds views only for the rows in sight. It reuses them for other items, so a row's own state
 * must follow its item.
 */
export function List<Item>(props: ListProps<Item>) {
  return (
    <FlashList
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={STAY_AT_OFFSET}
      {...props}
    />
  );
}
