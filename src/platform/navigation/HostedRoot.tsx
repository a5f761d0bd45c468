import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';

import { dismissDialogsOf } from '../dialogs';
import { useFrontChange } from '../doubleTap/rule';
import type { HostedScreenName } from '../host';
import { WithLayers } from './AbovePage';
import type { PagePath } from './address';
import { listenToBackKey } from './backKey';
import type { LoadCode } from './code';
import { type HostedScreen, noteHostedScreen } from './front';
import { createPage, PageContext } from './page';
import { PageBody } from './PageBody';
import { entryOf } from './registry';

/** A page of the table that the host can show too, or a component that is no page. */
export type HostedRow = { kind: HostedScreen['kind']; path: PagePath } | { kind: 'prompt'; load: LoadCode };

interface Props {
  name: HostedScreenName;
  row: HostedRow;
  /** What the host passed. A page reads it as its query. */
  props: object;
}

let lastNumber = 0;

function openHosted({ name, row, props }: Props) {
  const hosted = { key: `${name}-${++lastNumber}`, name, kind: row.kind };
  const path = 'path' in row ? row.path : '';
  const pageRow = 'path' in row ? entryOf(path) : { config: { disableScroll: true }, load: row.load };
  if (!pageRow) throw new Error(`The page ${path} has not been registered`);
  const query = Object.fromEntries(Object.entries(props).map(([key, value]) => [key, String(value ?? '')]));
  return {
    hosted,
    pageRow,
    page: createPage({ key: hosted.key, path, query, config: pageRow.config, hosted }),
  };
}

/** A screen that the host shows above the app. The page hooks work in it; it has no header and reports no views. */
export function HostedRoot(shown: Props) {
  const [{ hosted, pageRow, page }] = useState(() => openHosted(shown));
  useLayoutEffect(() => noteHostedScreen(hosted), [hosted]);
  useEffect(() => page.live(), [page]);
  useFrontChange();
  useEffect(() => () => dismissDialogsOf(hosted.key), [hosted]);
  useEffect(listenToBackKey, []);

  return (
    <PageContext value={page}>
      <View {...page.touches} style={hosted.kind === 'page' ? styles.page : styles.prompt}>
        <WithLayers>
          <PageBody row={pageRow} props={shown.props} />
        </WithLayers>
      </View>
    </PageContext>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  prompt: { flex: 1 },
});
