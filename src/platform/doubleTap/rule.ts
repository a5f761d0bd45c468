import { useLayoutEffect } from 'react';

// The second half of a double tap would land on whatever the first half has opened, uncovered or moved under the
// finger. So a touch that begins soon after the one before is dropped if another page, sheet or dialog has come to
// the front in between, and a press is dropped if another control took the one before at the same place. One state
// serves all React roots.

const DOUBLE_TAP_MS = 400;
/** How far apart the two halves land at most. Two small controls lie further apart. */
const DOUBLE_TAP_SLOP = 24;

interface Touch {
  /** The event's own time in milliseconds: a busy thread hears of a touch late. */
  beganAt: number;
  x: number;
  y: number;
  /** A text box takes the focus by itself, past `usePress`. */
  isInTextBox?: boolean;
}

interface NotedTouch extends Touch {
  /** The value of `frontChanges` when it began. */
  frontChanges: number;
}

let frontChanges = 0;
let latest: NotedTouch | undefined;
let previous: NotedTouch | undefined;

interface Press {
  touch: Touch;
  /** The control's view, which outlasts a redraw. */
  view: unknown;
  /** The `RowKey` around the control. */
  row: unknown;
  takesSecondHalf: boolean;
}

let pressed: Press | undefined;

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

export function noteTouch(touch: Touch) {
  previous = latest;
  latest = { ...touch, frontChanges };
}

const isSoonAfter = (first: Touch | undefined, { beganAt }: Touch) =>
  first !== undefined && beganAt - first.beganAt < DOUBLE_TAP_MS;

const isSecondHalf = (first: Touch | undefined, touch: Touch) =>
  first !== undefined &&
  first !== touch &&
  isSoonAfter(first, touch) &&
  Math.hypot(touch.x - first.x, touch.y - first.y) < DOUBLE_TAP_SLOP;

/** Whether the latest touch is to be dropped. A native gesture recogniser, which `TouchGuard` cannot stop, asks this. */
export function isTouchDropped() {
  if (!latest) return false;
  if (latest.isInTextBox && isSecondHalf(pressed?.touch, latest)) return true;
  return isSoonAfter(previous, latest) && previous?.frontChanges !== latest.frontChanges;
}

/** Whether a control may act on the latest touch, which it has then taken. `Tap` asks this for its own. */
export function takePress(view: unknown, row?: unknown) {
  if (!latest) return true;
  if (pressed && isSecondHalf(pressed.touch, latest)) {
    const isSameControl = pressed.view === view && pressed.row === row;
    if (!isSameControl || !pressed.takesSecondHalf) return false;
  }
  pressed = { touch: latest, view, row, takesSecondHalf: true };
  return true;
}

/**
 * Called while a press is handled: its own control then takes no second half of a double tap either. For work that
 * must not be done twice, and for a control that stays in its place but means something new, such as "下一题".
 */
export function ignoreSecondTap() {
  if (pressed) pressed.takesSecondHalf = false;
}

/** How a touch would stand to the ones before: whether it comes soon, and whether it or its press might be dropped. */
export function sinceLatestTouch(touch: Touch) {
  const isSoon = isSoonAfter(latest, touch);
  const hasFrontChanged = latest?.frontChanges !== frontChanges;
  return { isSoon, isAtRisk: (isSoon && hasFrontChanged) || isSecondHalf(pressed?.touch, touch) };
}
