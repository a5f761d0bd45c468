import type { Undo } from '../events';

const DRAG_BEGINS_AT = 8;

interface DragListeners {
  onStart(): void;
  /** How far the mouse is from where it was pressed. */
  onMove(distance: number): void;
  onEnd(distance: number): void;
}

/** Of two pagers inside each other, the inner one hears a move first and takes the drag. */
let taken = false;

/** For the browser's track: lets a mouse drag along one axis as a finger would. */
export function followMouseDrags(element: HTMLElement, vertical: boolean, listeners: DragListeners): Undo {
  let press: AbortController | undefined;

  function onPress(down: MouseEvent) {
    const isInField = down.target instanceof Element && down.target.closest('input, textarea');
    if (down.button !== 0 || isInField) return;
    press?.abort();
    press = new AbortController();
    const whilePressed = { signal: press.signal, capture: true };
    let dragging = false;

    const travel = ({ clientX, clientY }: MouseEvent) => {
      const [x, y] = [clientX - down.clientX, clientY - down.clientY];
      return vertical ? { along: y, across: x } : { along: x, across: y };
    };
    const onMove = (move: MouseEvent) => {
      const { along, across } = travel(move);
      if (!dragging && !taken && Math.abs(along) > Math.max(DRAG_BEGINS_AT, Math.abs(across))) {
        dragging = taken = true;
        listeners.onStart();
      }
      if (!dragging) return;
      getSelection()?.removeAllRanges();
      listeners.onMove(along);
    };
    const onRelease = (up: MouseEvent) => {
      press?.abort();
      if (!dragging) return;
      swallowNextClick();
      listeners.onEnd(travel(up).along);
    };

    press.signal.addEventListener('abort', () => {
      if (dragging) taken = false;
    });
    window.addEventListener('mousemove', onMove, whilePressed);
    window.addEventListener('mouseup', onRelease, whilePressed);
    window.addEventListener('dragstart', (event) => event.preventDefault(), whilePressed);
  }

  element.addEventListener('mousedown', onPress);
  return () => {
    element.removeEventListener('mousedown', onPress);
    press?.abort();
  };
}

/** The release of a drag is no tap on what lies under the mouse. */
function swallowNextClick() {
  const swallow = (click: Event) => click.stopPropagation();
  window.addEventListener('click', swallow, true);
  setTimeout(() => window.removeEventListener('click', swallow, true));
}
