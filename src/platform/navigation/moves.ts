import { CommonActions } from '@react-navigation/native';

import { delay } from '@/base/delay';

import { toastEnded } from '../dialogs';
import { host } from '../host';
import { asAddress, type CheckedQuery, type Destination, type PageAddress, pageAddress } from './address';
import { askToLeave, hasWork, mayClose, questionOf } from './exitQuestion';
import { currentStack, frontPageKey, hostedPages, navigator } from './front';
import { isHeld } from './hold';
import { codeOfPage, entryOf, isTab } from './registry';
import {
  opened,
  openedUnstacked,
  pageKeyOf,
  replaced,
  restarted,
  type Route,
  type Stack,
  switched,
  wentBack,
} from './stack';

/** The page in front stays while the next one's code loads, but no longer than this. */
const PATIENCE_MS = 400;
const DOUBLE_TAP_MS = 350;

interface Move {
  change: (stack: Stack) => Stack;
  ready: boolean;
}

/** Moves happen in the order asked for, also when one of them has to wait for its code or for the navigator. */
const waiting: Move[] = [];

/** Whether the page in front is about to be left. */
export const isLeaving = () => waiting.length > 0;

export function makeWaitingMoves() {
  while (waiting[0]?.ready && navigator.isReady()) {
    const stack = currentStack();
    const routes = waiting.shift()?.change(stack) ?? stack;
    const state = navigator.getRootState();
    if (!state || routes === stack) continue;
    const reset = CommonActions.reset({ ...state, routes: [...routes], index: routes.length - 1 });
    navigator.dispatch({ ...reset, target: state.key });
  }
}

function move(change: Move['change'], destination?: PageAddress) {
  const code = codeOfPage(destination && entryOf(destination));
  const next = { change, ready: !code || code.loaded() !== undefined };
  waiting.push(next);
  if (code && !next.ready) {
    // Code that does not load is the page's own matter: it says so and offers another try.
    void Promise.race([code.load().catch(() => {}), delay(PATIENCE_MS)]).then(() => {
      next.ready = true;
      makeWaitingMoves();
    });
  }
  makeWaitingMoves();
}

type Change = (stack: Stack, address: PageAddress) => Stack;

/**
 * A tab closes all pages. Those beneath the one in front may hold unsaved work: then the member is asked first, and
 * `stay` runs if they decline.
 */
const moveTo =
  (change: Change, stay?: () => void) =>
  <To extends Destination, Given extends string = never>(path: To, query?: CheckedQuery<To, Given>) => {
    const address = pageAddress(path, query);
    if (!entryOf(address)) return;
    function go() {
      for (const { name } of hostedPages()) void host.closeModal(name);
      move((stack) => change(stack, address), address);
    }

    const front = frontPageKey();
    const beneath = currentStack()
      .map(pageKeyOf)
      .filter((key) => key !== front);
    return isTab(address) && beneath.some(hasWork) ? askAndGo() : go();

    async function askAndGo() {
      // A toast tells what has just been done, and the question would lie over it.
      await toastEnded();
      if (front !== frontPageKey()) return;
      const may = await mayClose(beneath);
      if (front !== frontPageKey()) return;
      if (may) go();
      else stay?.();
    }
  };

/**
 * No other move closes a page with unsaved work: that stays open below the new page, with all that lies beneath it.
 * `endsFront` says that the page in front has done its work.
 */
const sparingWork =
  (change: Change, { endsFront = false } = {}): Change =>
  (stack, address) => {
    const next = change(stack, address);
    const spared = stack
      .slice(0, endsFront ? -1 : undefined)
      .findLastIndex((route) => hasWork(pageKeyOf(route)) && !next.includes(route));
    if (spared < 0 || isTab(address) || entryOf(address)?.entrance) return next;
    return opened(stack.slice(0, spared + 1), address);
  };

/**
 * `TouchGuard` lets the second half of a double tap through if it lands on the opener, before the new page is there.
 * So the page that was just opened is not opened again at once. That tap waits while the page is drawn, and the
 * time counts from the end of that.
 */
let lastOpened: { pageKey: string; drawnAt: number } | undefined;

export function noteDrawn(pageKey: string) {
  if (lastOpened?.pageKey === pageKey) lastOpened.drawnAt = Date.now();
}

/** A touch that has reached the new page itself is deliberate, and may open that page's own address. */
export function noteTouched(pageKey: string) {
  if (lastOpened?.pageKey === pageKey) lastOpened = undefined;
}

const wasJustOpened = (route: Route) =>
  lastOpened?.pageKey === pageKeyOf(route) && Date.now() - lastOpened.drawnAt < DOUBLE_TAP_MS;

function unlessDoubleTap(change: Change): Change {
  return (stack, address) => {
    const front = stack.at(-1);
    if (front?.params.address === address && wasJustOpened(front)) return stack;
    const next = change(stack, address);
    const top = next.at(-1);
    if (top?.name === 'page' && top !== front) lastOpened = { pageKey: pageKeyOf(top), drawnAt: Infinity };
    return next;
  };
}

/** Opens a page on top; one of the five tabs is switched to. */
export const open = moveTo(unlessDoubleTap(opened));

/** Opens a page in place of the one in front. In place of a tab, it has nothing behind it. */
export const replace = moveTo(unlessDoubleTap(replaced));

/** Opens a page in place of the last two, as after a form that was filled in over both. */
export const replaceTwo = moveTo(unlessDoubleTap((stack, address) => opened(wentBack(stack, 2), address)));

/** Replaces the page in front if it has this path once the moves asked for earlier are made, else opens on top. */
export const openUnstacked = moveTo(unlessDoubleTap(sparingWork(openedUnstacked)));

/** Closes every page above the tabs and opens this one there. */
export const restart = moveTo(unlessDoubleTap(sparingWork(restarted, { endsFront: true })));

/** Shows a tab. Any other page is returned to if it is open, else opened. */
export const switchTab = moveTo(sparingWork(switched));

/** `switchTab` for a form that is done. A member who keeps the pages beneath goes back one page. */
export const endOnTab = moveTo(switched, () => back());

/** Closes the page in front, or that many pages. The last one stays, and so does a page that is held. */
export function back(steps = 1) {
  if (isHeld(frontPageKey())) return;
  const hostedPage = hostedPages().at(-1);
  if (hostedPage) void host.closeModal(hostedPage.name);
  else move((stack) => wentBack(stack, steps));
}

/** The member's own way out of the page in front, by its arrow or the back key: the page's question comes first. */
export async function leave() {
  const page = frontPageKey();
  const question = questionOf(page);
  if (isHeld(page)) return;
  if (!question || (await askToLeave(question))) back();
}

/** Opens a link of the server, which may be a page's address or a web address. */
export function openServerPage(link: string) {
  if (link.includes('#') || link.startsWith('http')) open('/pages/advanced-web-view/index', { url: link });
  else open(asAddress(link));
}
