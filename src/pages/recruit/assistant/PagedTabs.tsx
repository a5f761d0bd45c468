/*
 * Supplies the frame for lists in tabs: `PagedTabs` draws the strip and asks its caller for the
 * content of a tab by index, and `TabList` draws one list of cards. The state of a refresh is held
 * outside and handed in, so a pull in a list runs the caller's `refresh` and the caller decides
 * what is loaded again.
 */
import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';

import { EmptyView, PagedList, type PagedListProps, type useIndicatedRefresh } from '@/components/PagedList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { PullDownControl } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Refreshing } from '@/ui/CollapsibleTabs';

import { cardStyles } from '../projects/cardStyles';

/**
 * Up to four titles the strip stands still; a fifth makes it scroll.
 */
const TITLES_THAT_FIT = 4;

/** Tabs that are all drawn, and so all load, as the page opens. */
export function PagedTabs({
  titles,
  renderTab,
}: {
  titles: readonly string[];
  renderTab: (index: number) => ReactNode;
}) {
  return (
    <TitledTabs
      drawsAll
      titles={titles}
      strip={{ scroll: titles.length > TITLES_THAT_FIT }}
      renderPage={renderTab}
    />
  );
}

/**
 * Takes over the result of `useIndicatedRefresh`, so a caller can spread what the hook returns
 * into the props.
 */
interface TabListProps<Item> extends ReturnType<typeof useIndicatedRefresh> {
  loader: PagedListProps<Item>['loader'];
  renderItem: (item: Item) => ReactElement;
}

/** The cards of one tab. */
export function TabList<Item>({ loader, isIndicated, refresh, renderItem }: TabListProps<Item>) {
  // `Refreshing` around the list shows the progress, which is why the pull control is told `false`
  // throughout. While it shows, `loading` is `null` and not left unset, so that the list does not
  // add an indicator of its own.
  return (
    <Refreshing refreshing={isIndicated}>
      <View style={cardStyles.ground}>
        <PagedList
          loader={loader}
          renderItem={renderItem}
          pullDown={false}
          refreshControl={<PullDownControl refreshing={false} onRefresh={refresh} />}
          loading={isIndicated ? null : undefined}
          empty={<EmptyView title="暂无数据～" bgColor="transparent" />}
          footer={<View style={styles.end} />}
        />
      </View>
    </Refreshing>
  );
}

const styles = createStyles({
  end: { height: 44 },
});
