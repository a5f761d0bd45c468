import { View } from 'react-native';

import { Track } from './Pager/Track.web';
import type { PagingListProps } from './PagingList';
import { createStyles } from './size';

const ignore = () => {};

/** On a track: where a browser's list snaps to its rows, a mouse wheel and a slow finger cannot turn it. */
export function PagingList<Item>({ data, index, onIndexChange, renderRow }: PagingListProps<Item>) {
  return (
    <View style={styles.fill}>
      <Track
        vertical
        ref={null}
        initialSlot={index}
        onDragStart={ignore}
        onMove={ignore}
        onRest={onIndexChange}
      >
        {data.map((item, row) => (
          <View key={row} aria-hidden={row !== index} style={styles.fill}>
            {Math.abs(row - index) <= 1 && renderRow(item, row === index)}
          </View>
        ))}
      </Track>
    </View>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
});
