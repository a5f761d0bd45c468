import type { ReactElement } from 'react';
import { View } from 'react-native';

import type { Id } from '@/base/fields';
import { TestChapter } from '@/models/TestChapter';
import { toast } from '@/platform/dialogs';
import { List, type ListProps } from '@/platform/List';
import { usePage } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useTabScroll } from '@/ui/CollapsibleTabs';
import { Spinner } from '@/ui/Spinner';
import { useLoaded } from '@/utils/loading/useLoaded';

import { MainListItem } from './MainListItem';

interface DirectoryListProps {
  /**
   * Which of the bank's directories are listed, such as those by year: the server's `type` for that group.
   * `undefined` lists none.
   */
  type: Id | undefined;
  onEnter: (directory: TestChapter) => void;
  countsNoChapters?: boolean;
  header?: ReactElement;
  footer?: ReactElement;
  /** What makes it the scroll container of a page or a tab. */
  scroll?: Partial<ListProps<TestChapter>>;
}

/** The directories of one group, loaded once. */
export function DirectoryList({
  type,
  onEnter,
  countsNoChapters,
  header,
  footer,
  scroll,
}: DirectoryListProps) {
  const page = usePage();
  const { bottom } = useSafeArea();

  const {
    value: directories = [],
    status,
    isLoading,
  } = useLoaded(
    () => (type === undefined ? undefined : Api.testContents({ type })),
    rowsAs(TestChapter.parseJson),
    {
      key: type,
    },
  );
  useWhen(status === 'refused' || status === 'failed', () => page.isOnTop() && toast('加载失败'));

  return (
    <List
      {...scroll}
      data={directories}
      renderItem={({ item }) => (
        <MainListItem item={item} countsNoChapters={countsNoChapters} onPress={() => onEnter(item)} />
      )}
      ListHeaderComponent={header}
      ListFooterComponent={
        <View style={[styles.foot, { marginBottom: bottom }]}>
          {isLoading && type !== undefined && <Spinner />}
          {footer}
        </View>
      }
    />
  );
}

/** The same as one page of `CollapsibleTabs`. */
export function TabDirectoryList(props: DirectoryListProps) {
  return <DirectoryList {...props} scroll={useTabScroll()} />;
}

const styles = createStyles({
  foot: { alignItems: 'center', gap: 12, paddingVertical: 16 },
});
