import { createElement, type ReactNode, Suspense, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';

import { useForeground } from '../foreground';
import { host } from '../host';
import { Boundary } from './Boundary';
import { type Code, codeOf } from './code';
import { useOpenPage, usePage, useShow } from './page';
import { PageScroll } from './PageScroll';
import { isTab, type PageRow, registry } from './registry';

/** A page's own code in the scroll container that its row asks for; or why it cannot be shown. */
export function PageBody({ row, props }: { row: PageRow; props?: object }) {
  const { Failed } = registry().views;
  useReturns();
  const body = <Loaded code={codeOf(row.load)} props={props} />;
  return (
    <Boundary
      fallback={(retry) => (
        <WithWayBack row={row}>
          <Failed onRetry={retry} />
        </WithWayBack>
      )}
    >
      {row.config.disableScroll || row.placesScroll ? body : <PageScroll>{body}</PageScroll>}
    </Boundary>
  );
}

/** Tells the page when the member comes back to it. As an effect of a parent, it runs after the page's own. */
function useReturns() {
  const page = useOpenPage();
  const hasShown = useRef(false);
  useShow(() => {
    if (hasShown.current) page.askedAgain.tell('show');
    hasShown.current = true;
  });
  useForeground({ onReturn: () => page.isOnTop() && page.askedAgain.tell('return') });
}

/** Where the page's own bar is missing along with the page, the framework's header stands in for it. */
function WithWayBack({ row, children }: { row: PageRow; children: ReactNode }) {
  const { Header } = registry().views;
  const { path, hostedAs } = usePage();
  const hasHeader = !hostedAs && row.config.navigationStyle !== 'custom';
  return (
    <View style={styles.page}>
      {!hasHeader && (
        <Header title="" canGoBack={!isTab(path)} onBack={hostedAs && (() => host.closeModal(hostedAs))} />
      )}
      {children}
    </View>
  );
}

/** Not through `lazy`: React would hold the page back for 300 ms once the waiting view has shown. */
function Loaded({ code, props }: { code: Code; props: object | undefined }) {
  const { Waiting } = registry().views;
  const [state, setState] = useState<{ component?: ReturnType<Code['loaded']>; error?: unknown }>(() => ({
    component: code.loaded(),
  }));

  useEffect(() => {
    if (state.component) return;
    code.load().then(
      (component) => setState({ component }),
      (error: unknown) => setState({ error }),
    );
  }, [code, state.component]);

  if (state.error) throw state.error;
  if (!state.component) return <Waiting />;
  return <Suspense fallback={<Waiting />}>{createElement(state.component, props)}</Suspense>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
});
