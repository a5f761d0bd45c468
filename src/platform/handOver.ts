import { appAway } from './appAway';
import { noteFrontChange } from './doubleTap/rule';

/** Another app or a native screen takes a moment to come to the front, and tells nobody when it has. */
const COMING_MS = 1000;

const handedOverAt = new Map<string, number>();

/**
 * Asked before the phone is handed to another app or a native screen. False when the same has just been asked for: by
 * a double tap, whose two halves may both have waited for the server first.
 */
export function mayHandOver(to: string) {
  if (Date.now() - (handedOverAt.get(to) ?? -Infinity) < COMING_MS) return false;
  handedOverAt.set(to, Date.now());
  noteFrontChange();
  return true;
}

/** The other side has answered or gone, so that the member may ask for it again at once. */
export const endHandOvers = () => handedOverAt.clear();

// Whoever gives up in the other app has no answer for us.
appAway.hear((isAway) => !isAway && endHandOvers());
