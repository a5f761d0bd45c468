import { type ReactElement, type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { EmptyView, PagedList, type PagedListLoader } from '@/components/PagedList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { PullDownControl } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Refreshing } from '@/ui/CollapsibleTabs';

import { cardStyles } from '../projects/cardStyles';

const TITLES_THAT_FIT = 4;

/** Tabs that are all drawn, and so all load, as the page opens. */
export function PagedTabs({
  titles,
  renderTab,
}: {
  titles: readonly string[];
  renderTab: (index: number) => ReactNode;
}) {
  const [index, setIndex] = useState(0);
  return (
    <TitledTabs
      drawsAll
      titles={titles}
      strip={{ scroll: titles.length > TITLES_THAT_FIT }}
      index={index}
      onIndexChange={setIndex}
      renderPage={renderTab}
    />
  );
}

/** Adds `refresh` to a loader: a reload from the first page, with the indicator until the response has come. */
export function useIndicatedRefresh<Item, Params>(loader: PagedListLoader<Item, Params>) {
  const [isIndicated, setIsIndicated] = useState(false);
  if (isIndicated && !loader.refreshLoading) setIsIndicated(false);

  function refresh() {
    loader.getData('refresh');
    setIsIndicated(true);
  }
  return { loader, isIndicated, refresh };
}

interface TabListProps<Item, Params> {
  list: ReturnType<typeof useIndicatedRefresh<Item, Params>>;
  renderItem: (item: Item) => ReactElement;
}

/** The cards of one tab. */
export function TabList<Item, Params>({
  list: { loader, isIndicated, refresh },
  renderItem,
}: TabListProps<Item, Params>) {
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
