import { useLayoutEffect } from 'react';

// The second half of a double tap would land on whatever the first half has opened or uncovered. So a touch
// that begins soon after the one before is dropped if another page, sheet or dialog has come to the front in
// between. One state serves all React roots.

const DOUBLE_TAP_MS = 400;

interface Touch {
  /** The event's own time in milliseconds: a busy thread hears of a touch late. */
  beganAt: number;
  /** The value of `frontChanges` when it began. */
  frontChanges: number;
}

let frontChanges = 0;
let latest: Touch | undefined;
let previous: Touch | undefined;

export function noteFrontChange() {
  frontChanges++;
}

/** For a page, sheet or dialog: its coming and its going both change what is in front. */
export function useFrontChange(isInFront = true) {
  useLayoutEffect(() => {
    if (!isInFront) return undefined;
    noteFrontChange();
    return noteFrontChange;
  }, [isInFront]);
}

export function noteTouch(beganAt: number) {
  previous = latest;
  latest = { beganAt, frontChanges };
}

const since = (touch: Touch | undefined, time: number) => ({
  isSoon: touch !== undefined && time - touch.beganAt < DOUBLE_TAP_MS,
  hasFrontChanged: touch?.frontChanges !== frontChanges,
});

/** How a touch that began at `time` would stand to the latest one. */
export const sinceLatestTouch = (time: number) => since(latest, time);

/** Whether the latest touch is to be dropped. A native gesture recogniser, which `TouchGuard` cannot stop, asks this. */
export function isTouchDropped() {
  if (!latest) return false;
  const { isSoon, hasFrontChanged } = since(previous, latest.beganAt);
  return isSoon && hasFrontChanged;
}
