import { use, useEffect, useEffectEvent } from 'react';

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
