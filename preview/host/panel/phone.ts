import type { HostEventName } from '@/platform/host';

import { openMemory } from '../memory';
import type { HostStandIn } from '../types';
import { button, element } from './elements';

/** The app has a window of its own, since its sizes follow the window's width. */
export const frame = element('iframe', { title: '手机', allow: 'camera; clipboard-write; fullscreen' });

export const memory = openMemory(localStorage);

/** Missing while the app loads. */
export const standIn = () => (frame.contentWindow as { hostStandIn?: HostStandIn } | null)?.hostStandIn;

export function shownAddress() {
  const location = frame.contentDocument?.location;
  return location?.origin === origin ? location.pathname + location.search : undefined;
}

/** Starts the app anew at that page. Whatever the text is, it stays on this origin. */
export const startAt = (address: string) =>
  frame.contentWindow?.location.replace(`${origin}/${address.trim().replace(/^\/+/, '')}`);

export const restart = () => startAt('/');

export const eventButton = (label: string, name: HostEventName, payload?: unknown) =>
  button(label, () => standIn()?.emit(name, payload));

const refreshers: (() => unknown)[] = [];

/** For what shows a state that the app, the stand-in or the backend can change at any time. */
export function keepFresh(refresh: () => unknown) {
  refreshers.push(refresh);
  refresh();
}

setInterval(() => refreshers.forEach((refresh) => refresh()), 500);
