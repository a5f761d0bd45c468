import { use, useEffect, useEffectEvent } from 'react';
import { BackHandler, Platform } from 'react-native';

import { currentStack, frontPageKey, topHostedScreen } from './front';
import { back } from './moves';
import { PageContext } from './page';

interface Taker {
  /** Missing for what stands above all pages. */
  pageKey: string | undefined;
  take: () => void;
}

let takers: readonly Taker[] = [];

/** Takes Android's back key while the component is there and its page is in front. The newest taker wins. */
export function useBackKey(handler: () => unknown, enabled = true) {
  const pageKey = use(PageContext)?.key;
  const newest = useEffectEvent(handler);
  useEffect(() => {
    if (!enabled) return undefined;
    const taker = { pageKey, take: () => void newest() };
    takers = [...takers, taker];
    return () => {
      takers = takers.filter((other) => other !== taker);
    };
  }, [pageKey, enabled]);
}

/** False when the key is left to the host. */
export function pressBackKey(): boolean {
  const hosted = topHostedScreen();
  const front = hosted?.key ?? frontPageKey();
  const taker = takers.filter(({ pageKey }) => pageKey === undefined || pageKey === front).at(-1);
  if (taker) taker.take();
  else if (!hosted && currentStack().length > 1) back();
  else return false;
  return true;
}

/** The effect of a root: it may be the only one that the host has put up. */
export function listenToBackKey() {
  if (Platform.OS !== 'android') return undefined;
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    // Passed on, the key would reach the navigator's own listener, which closes the page under a hosted screen.
    // `exitApp` only hands it to the host.
    if (!pressBackKey()) BackHandler.exitApp();
    return true;
  });
  return () => subscription.remove();
}
