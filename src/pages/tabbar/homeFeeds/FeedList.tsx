import type { ReactElement } from 'react';
import { View } from 'react-native';

import { postItemType } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import { List, type ListProps } from '@/platform/List';
import { createStyles } from '@/platform/size';
import { LoadingRow, useTabScroll } from '@/ui/CollapsibleTabs';

/** A post, or the name of a section that stands between the posts. */
type FeedRow = Post | string;

interface FeedListProps<Row extends FeedRow> extends Pick<
  ListProps<Row>,
  'onLayout' | 'contentContainerStyle'
> {
  rows: readonly Row[];
  /** As long as it stays the same function, a changed post redraws its own row alone. */
  renderRow: (row: Row, position: number) => ReactElement | null;
  header?: ReactElement | null;
  /** The spinner with "加载中" unless given. */
  footer?: ReactElement | null;
  /** How near its end, in heights of the list, `onEndReached` is called. */
  endWithin: number;
  onEndReached: () => unknown;
}

const keyOf = (row: FeedRow, position: number) => (typeof row === 'string' ? row : `${row.id}_${position}`);

const buildOf = (row: FeedRow) => (typeof row === 'string' ? row : postItemType(row));

/** The posts of one tab of `CollapsibleTabs`. */
export function FeedList<Row extends FeedRow>(props: FeedListProps<Row>) {
  const { rows, renderRow, header, footer, endWithin, ...list } = props;
  return (
    <List
      {...useTabScroll()}
      {...list}
      data={rows}
      keyExtractor={keyOf}
      getItemType={buildOf}
      renderItem={({ item, index }) => renderRow(item, index)}
      ListHeaderComponent={header}
      ListFooterComponent={
        <View style={styles.footer}>{footer === undefined ? <LoadingRow /> : footer}</View>
      }
      onEndReachedThreshold={endWithin}
    />
  );
}

const styles = createStyles({
  // Neither the round button nor the one back to the top above it hides the last row.
  footer: { minHeight: 170 },
});
