import type { Undo } from '../events';

const DRAG_BEGINS_AT = 8;
/** A wheel or trackpad has ended its swipe when it has been still for so long. */
const WHEEL_PAUSE_MS = 150;

interface DragListeners {
  onStart(): void;
  /** How far the finger or mouse is from where it was pressed. */
  onMove(distance: number): void;
  onEnd(distance: number): void;
  /** A wheel has asked for the next slot (1) or the one before (-1). */
  onWheel(step: number): void;
}

/** Of two pagers inside each other, the inner one hears a move first and takes its press. */
const taken = new WeakSet<Event>();

const pointOf = (event: Event) => (event as TouchEvent).changedTouches?.[0] ?? (event as MouseEvent);

/**
 * For the browser's track: follows a finger, a mouse or a wheel along one axis, and leaves the other to the browser.
 * Pointer events would not do: a list inside a slot lifts `touch-action`, and the browser then cancels them.
 */
export function followDrags(element: HTMLElement, vertical: boolean, listeners: DragListeners): Undo {
  const listening = new AbortController();
  let press: AbortController | undefined;
  let wheeledAt = -Infinity;

  const onAxis = (x: number, y: number) => (vertical ? { along: y, across: x } : { along: x, across: y });

  /** Whether a strip between the target and the track can still scroll that way by itself. */
  function scrollsInside(target: EventTarget | null, direction: number): boolean {
    if (!(target instanceof Element) || target === element) return false;
    const [overflow, offset, range] = vertical
      ? [getComputedStyle(target).overflowY, target.scrollTop, target.scrollHeight - target.clientHeight]
      : [getComputedStyle(target).overflowX, target.scrollLeft, target.scrollWidth - target.clientWidth];
    const room = direction > 0 ? range - offset : offset;
    return (/auto|scroll/.test(overflow) && room >= 1) || scrollsInside(target.parentElement, direction);
  }

  function onPress(down: MouseEvent | TouchEvent) {
    const { target } = down;
    const isMouse = down instanceof MouseEvent;
    if (!(target instanceof Element) || target.closest('input, textarea')) return;
    if (isMouse ? down.button !== 0 : down.touches.length > 1) return;
    press?.abort();
    const own = (press = new AbortController());
    const start = pointOf(down);
    let distance: number | undefined;

    function onMove(move: Event) {
      const { clientX, clientY } = pointOf(move);
      const { along, across } = onAxis(clientX - start.clientX, clientY - start.clientY);
      if (distance === undefined) {
        if (Math.hypot(along, across) < DRAG_BEGINS_AT) return;
        const isOthers = taken.has(down) || (!isMouse && scrollsInside(target, -along));
        if (isOthers || Math.abs(across) > Math.abs(along)) return own.abort();
        taken.add(down);
        listeners.onStart();
      }
      if (move.cancelable) move.preventDefault();
      getSelection()?.removeAllRanges();
      listeners.onMove((distance = along));
    }

    function onRelease() {
      own.abort();
      if (distance === undefined) return;
      if (isMouse) swallowNextClick();
      listeners.onEnd(distance);
    }

    // A touch stays with the view that it began on, also when that has left the document.
    const source = isMouse ? window : target;
    const whilePressed = { signal: own.signal, capture: true, passive: false };
    source.addEventListener(isMouse ? 'mousemove' : 'touchmove', onMove, whilePressed);
    for (const end of isMouse ? ['mouseup'] : ['touchend', 'touchcancel']) {
      source.addEventListener(end, onRelease, whilePressed);
    }
    window.addEventListener('dragstart', (event) => event.preventDefault(), whilePressed);
  }

  function onWheel(wheel: WheelEvent) {
    const { along, across } = onAxis(wheel.deltaX, wheel.deltaY);
    if (taken.has(wheel) || Math.abs(along) <= Math.abs(across)) return;
    taken.add(wheel);
    const isNewSwipe = wheel.timeStamp - wheeledAt > WHEEL_PAUSE_MS;
    wheeledAt = wheel.timeStamp;
    if (isNewSwipe && !scrollsInside(wheel.target, along)) listeners.onWheel(Math.sign(along));
  }

  const { signal } = listening;
  element.addEventListener('mousedown', onPress, { signal });
  // Not passive, or the browser would not ask before it scrolls along with the drag.
  element.addEventListener('touchstart', onPress, { signal, passive: false });
  element.addEventListener('wheel', onWheel, { signal, passive: true });
  return () => {
    listening.abort();
    press?.abort();
  };
}

/** The release of a drag is no tap on what lies under the mouse. */
function swallowNextClick() {
  const swallow = (click: Event) => click.stopPropagation();
  window.addEventListener('click', swallow, true);
  setTimeout(() => window.removeEventListener('click', swallow, true));
}
