import { createNavigationContainerRef } from '@react-navigation/native';

import { tieDialogsToPages } from '../dialogs';
import type { Undo } from '../events';
import type { HostedScreenName } from '../host';
import { parseAddress, type Query } from './address';
import { pageKeyOf, type RouteParams, type Stack } from './stack';

// The page and the hosted screens in front. Read from the navigator's own state, which changes before React renders.

export const navigator = createNavigationContainerRef<RouteParams>();

export const currentStack = (): Stack =>
  navigator.isReady() ? ((navigator.getRootState()?.routes ?? []) as unknown as Stack) : [];

/** The top of the stack; an empty path before the app is drawn. */
export function currentPage(): { path: string; query: Query } {
  const front = currentStack().at(-1);
  return front ? parseAddress(front.params.address) : { path: '', query: {} };
}

/** The path of the page under the one in front. */
export const pathBelow = () => parseAddress(currentStack().at(-2)?.params.address ?? '').path;

export interface HostedScreen {
  key: string;
  name: HostedScreenName;
  /** A page closes when the app moves on; a prompt stays until it closes itself. */
  kind: 'page' | 'prompt';
}

let hosted: readonly HostedScreen[] = [];

export function noteHostedScreen(screen: HostedScreen): Undo {
  hosted = [...hosted, screen];
  return () => {
    hosted = hosted.filter((other) => other !== screen);
  };
}

export const hostedPages = () => hosted.filter(({ kind }) => kind === 'page');

export const topHostedScreen = () => hosted.at(-1);

/** The key of the page right under the one with this key. */
export function keyBelow(pageKey: string) {
  const keys = currentStack().map(pageKeyOf);
  return keys[keys.indexOf(pageKey) - 1];
}

/** The page in front, whatever prompts lie above it. */
export function frontPageKey() {
  const front = currentStack().at(-1);
  return hostedPages().at(-1)?.key ?? (front && pageKeyOf(front));
}

tieDialogsToPages(() => topHostedScreen()?.key ?? frontPageKey());
