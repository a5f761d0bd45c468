import type { ReactNode } from 'react';
import { View } from 'react-native';

import { LoadMoreFooter, type PagedListLoader } from '@/components/PagedList';
import { useSafeArea } from '@/platform/safeArea';
import { px } from '@/platform/size';

/** Room at the end of a list, so that the floating buttons never hide the last row. */
export function EndRoom({ children }: { children?: ReactNode }) {
  const { bottom } = useSafeArea();
  return <View style={{ minHeight: px(110) + bottom }}>{children}</View>;
}

/** The usual footer, in as much room. */
export function RoomyFooter({ loader }: { loader: Omit<PagedListLoader<unknown>, 'setData'> }) {
  if (loader.data.length === 0) return null;
  return (
    <EndRoom>
      <LoadMoreFooter loadingType={loader.loadingType} refreshing={loader.refreshLoading} />
    </EndRoom>
  );
}
