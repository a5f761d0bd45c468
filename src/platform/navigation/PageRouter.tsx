import { NavigationContainer } from '@react-navigation/native';
import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { useObserved } from '../observed';
import { WithLayers } from './AbovePage';
import { asAddress } from './address';
import { addressBar } from './addressBar';
import { listenToBackKey } from './backKey';
import { navigator } from './front';
import { Layer } from './Layer';
import { makeWaitingMoves, switchTab } from './moves';
import { PageHost } from './PageHost';
import { codeOfPage, entryOf, registry } from './registry';
import { pageKeyOf, pathOf, type Route, type Stack, startingAt } from './stack';
import { StackView } from './StackView';
import { SwipeBackSwitch } from './SwipeBackSwitch';
import { tabBadges } from './tabBadges';

/** Every page learns of a move in the same commit, so the old page's hide comes before the new one's show. */
const StackContext = createContext<Stack>([]);

const provideStack = ({ state, children }: { state: { routes: unknown }; children: ReactNode }) => (
  <StackContext value={state.routes as Stack}>{children}</StackContext>
);

/** Newer iPhones would take any swipe to the right as going back, also one meant for a pager or a seek bar. */
const SCREEN_OPTIONS = { headerShown: false, fullScreenGestureEnabled: false };

/** The stack of pages over the five tabs. It starts on the first tab unless given an address. */
export function PageRouter({ address = addressBar.first() }: { address?: string }) {
  const [initialState] = useState(() => ({ routes: [...startingAt(address)] }));
  useEffect(listenToBackKey, []);

  return (
    <NavigationContainer
      ref={navigator}
      initialState={initialState}
      linking={addressBar.linking}
      documentTitle={{ enabled: false }}
      onReady={makeWaitingMoves}
    >
      <StackView.Navigator layout={provideStack} screenOptions={SCREEN_OPTIONS}>
        <StackView.Screen name="tabs">{({ route }) => <TabsRoute route={route as Route} />}</StackView.Screen>
        <StackView.Screen name="page">{({ route }) => <PageRoute route={route as Route} />}</StackView.Screen>
      </StackView.Navigator>
    </NavigationContainer>
  );
}

/** Fetches the first page's code while React is still starting. */
export function preloadFirstPage() {
  const first = startingAt(addressBar.first()).at(-1);
  codeOfPage(first && entryOf(first.params.address))
    ?.load()
    .catch(() => {});
}

function PageRoute({ route }: { route: Route }) {
  const stack = use(StackContext);
  return (
    <WithLayers>
      <RoutedPage
        route={route}
        isShown={stack.at(-1)?.key === route.key}
        canGoBack={stack[0]?.key !== route.key}
      />
      {Platform.OS === 'ios' && <SwipeBackSwitch pageKey={pageKeyOf(route)} />}
    </WithLayers>
  );
}

function TabsRoute({ route }: { route: Route }) {
  const { TabBar } = registry().views;
  const isInFront = use(StackContext).length === 1;
  const badges = useObserved(tabBadges);
  const current = pathOf(route);

  // A tab costs nothing until it is first seen, and stays from then on.
  const [seen, setSeen] = useState<readonly Route[]>(isInFront ? [route] : []);
  if (isInFront && !seen.some((tab) => pathOf(tab) === current)) setSeen([...seen, route]);

  return (
    <WithLayers>
      <View style={styles.fill}>
        {seen.map((tab) => (
          <Layer key={pathOf(tab)} shown={pathOf(tab) === current}>
            <RoutedPage route={tab} isShown={isInFront && pathOf(tab) === current} canGoBack={false} />
          </Layer>
        ))}
      </View>
      <TabBar current={current} badges={badges} onSelect={(path) => switchTab(asAddress(path))} />
    </WithLayers>
  );
}

function RoutedPage({ route, ...place }: { route: Route; isShown: boolean; canGoBack: boolean }) {
  const { address } = route.params;
  const entry = entryOf(address);
  return entry && <PageHost pageKey={pageKeyOf(route)} entry={entry} address={address} {...place} />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
