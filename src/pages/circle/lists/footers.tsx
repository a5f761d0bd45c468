import { View } from 'react-native';

import { LoadMoreFooter, type PagedListLoader } from '@/components/PagedList';
import { createStyles } from '@/platform/size';

/** The end of a list without a footer: room, so that the floating buttons never hide the last row. */
export const EndRoom = () => <View style={styles.room} />;

/** The usual footer, in as much room. */
export function RoomyFooter({ loader }: { loader: Omit<PagedListLoader<unknown>, 'setData'> }) {
  if (loader.data.length === 0) return null;
  return (
    <View style={styles.room}>
      <LoadMoreFooter loadingType={loader.loadingType} refreshing={loader.refreshLoading} />
    </View>
  );
}

const styles = createStyles({
  room: { minHeight: 110 },
});
