import type { Ref } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

import { createStyles } from './size';

export type InvertedListHandle<Item> = FlatList<Item>;

/**
 * A list that runs upwards, as a chat does: its first item is the lowest, its end is at the top, and a short one
 * hangs from the top. Not a `List`, which in a browser mismeasures itself when inverted and never reaches its end.
 */
export function InvertedList<Item>({
  contentContainerStyle,
  ...props
}: FlatListProps<Item> & { ref?: Ref<FlatList<Item>> }) {
  return (
    <FlatList
      inverted
      windowSize={3}
      initialNumToRender={15}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.content, contentContainerStyle]}
      {...props}
    />
  );
}

const styles = createStyles({
  content: { flexGrow: 1, justifyContent: 'flex-end' },
});
