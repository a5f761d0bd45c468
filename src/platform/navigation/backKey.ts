import { use, useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { BackHandler, Platform } from 'react-native';

import { observed } from '../observed';
import { questionOf, useIsGuarded } from './exitQuestion';
import { currentStack, frontPageKey, topHostedScreen } from './front';
import { isHeld, useIsHeld } from './hold';
import { leave } from './moves';
import { PageContext } from './page';

interface Taker {
  /** Missing for what stands above all pages. */
  pageKey: string | undefined;
  take: () => void;
  keepsSwipeBack: boolean;
}

const takers = observed<readonly Taker[]>([]);

/**
 * Takes Android's back key while the component is mounted and its page is in front. The newest taker wins.
 * Meanwhile the iPhone's swipe back is off, unless `keepsSwipeBack` says that leaving unasked does no harm.
 */
export function useBackKey(handler: () => unknown, enabled = true, { keepsSwipeBack = false } = {}) {
  const pageKey = use(PageContext)?.key;
  const newest = useEffectEvent(handler);
  useEffect(() => {
    if (!enabled) return undefined;
    const taker = { pageKey, take: () => void newest(), keepsSwipeBack };
    takers.set([...takers.get(), taker]);
    return () => takers.set(takers.get().filter((other) => other !== taker));
  }, [pageKey, enabled, keepsSwipeBack]);
}

export function useBlocksSwipeBack(pageKey: string) {
  const isTaken = useSyncExternalStore(takers.subscribe, () =>
    takers.get().some((taker) => taker.pageKey === pageKey && !taker.keepsSwipeBack),
  );
  const isGuarded = useIsGuarded(pageKey);
  return useIsHeld(pageKey) || isTaken || isGuarded;
}

/** False when the key is left to the host. */
export function pressBackKey(): boolean {
  const hosted = topHostedScreen();
  const front = hosted?.key ?? frontPageKey();
  const taker = takers
    .get()
    .filter(({ pageKey }) => pageKey === undefined || (pageKey === front && !isHeld(front)))
    .at(-1);
  if (taker) taker.take();
  else if (isHeld(front)) return true;
  else if (questionOf(front) || (!hosted && currentStack().length > 1)) void leave();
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
