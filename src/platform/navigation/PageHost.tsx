import { useEffect, useLayoutEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';

import { dismissDialogsOf } from '../dialogs';
import { useFrontChange } from '../doubleTap/rule';
import { host } from '../host';
import { useObserved } from '../observed';
import { parseAddress } from './address';
import { noteDrawn } from './moves';
import { createPage, type OpenPage, PageContext, ShownContext } from './page';
import { PageBody } from './PageBody';
import { isTab, type PageEntry, registry } from './registry';

interface Props {
  pageKey: string;
  entry: PageEntry;
  address: string;
  isShown: boolean;
  canGoBack: boolean;
}

/** One open page: its header, its body, and the reports of its views. */
export function PageHost({ pageKey, entry, address, isShown, canGoBack }: Props) {
  const [page] = useState(() => createPage({ key: pageKey, ...parseAddress(address), config: entry.config }));
  useEffect(() => page.live(), [page]);
  useEffect(() => noteDrawn(pageKey), [pageKey]);
  // From one tab to the next, the tab bar stays: a quick second tap on it is meant.
  useFrontChange(!isTab(address));

  // A layout effect, so that the host hears of a view before the page's own handlers run.
  useLayoutEffect(() => (isShown ? beginView(page, entry) : undefined), [isShown, page, entry]);

  return (
    <PageContext value={page}>
      <ShownContext value={isShown}>
        <View testID={`page:${page.path}`} {...page.touches} style={styles.page}>
          {entry.config.navigationStyle !== 'custom' && <PageHeader page={page} canGoBack={canGoBack} />}
          <PageBody row={entry} />
        </View>
      </ShownContext>
    </PageContext>
  );
}

function beginView({ key, path }: OpenPage, { reports = 'both' }: PageEntry) {
  if (reports === 'both' || reports === 'shows') void host.startLogPage({ pageName: path });
  return () => {
    if (reports === 'both' || reports === 'hides') void host.stopLogPage({ pageName: path });
    dismissDialogsOf(key);
    Keyboard.dismiss();
  };
}

function PageHeader({ page, canGoBack }: { page: OpenPage; canGoBack: boolean }) {
  const { Header } = registry().views;
  return <Header title={useObserved(page.title)} canGoBack={canGoBack} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
});
