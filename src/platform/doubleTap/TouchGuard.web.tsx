import type { ReactNode } from 'react';

import { isTouchDropped, noteTouch, sinceLatestTouch } from './rule';

declare global {
  /** For whoever drives the browser faster than a finger would, and has to know when to wait. */
  var sinceLatestTouchNow: (x: number, y: number) => ReturnType<typeof sinceLatestTouch>;
}

globalThis.sinceLatestTouchNow = (x, y) => sinceLatestTouch({ beganAt: performance.now(), x, y });

function onPointerDown(event: PointerEvent) {
  const { timeStamp: beganAt, clientX: x, clientY: y, target } = event;
  const isInTextBox = target instanceof Element && target.matches('input, textarea');
  if (event.isPrimary) noteTouch({ beganAt, x, y, isInTextBox });
  stopIfDropped(event);
}

function stopIfDropped(event: Event) {
  if (isTouchDropped()) event.stopPropagation();
}

/** These also move the focus or follow a link. A click made by a key or by code has no `detail`. */
function cancelIfDropped(event: MouseEvent) {
  if (event.detail === 0 || !isTouchDropped()) return;
  event.stopPropagation();
  event.preventDefault();
}

// A browser presses a button by a click, past the responders, and aims that click only when the finger lifts.
addEventListener('pointerdown', onPointerDown, true);
addEventListener('touchstart', stopIfDropped, true);
addEventListener('mousedown', cancelIfDropped, true);
addEventListener('click', cancelIfDropped, true);

/** The window's listeners above guard all roots. */
export const TouchGuard = ({ children }: { children: ReactNode }) => children;
