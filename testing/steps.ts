import { act, fireEvent, screen } from '@testing-library/react-native';

import { noteTouch } from '@/platform/doubleTap/rule';
import { back } from '@/platform/navigation';
import { wholePath } from '@preview/backend/frame/handlers';

import { backend, settle } from './app';

// For tests that fake the timers and walk through a page step by step.

/** Lets time pass, and with it all that its timers set off. */
export async function pass(ms = 0) {
  await settle();
  await act(() => jest.advanceTimersByTimeAsync(ms));
  await settle();
}

/** Does something outside React, such as a move or an announcement, and waits for what follows within `ms`. */
export async function happen(action: () => unknown, ms = 0) {
  act(() => void action());
  await pass(ms);
}

/** Opens or leaves a page, and waits until it has come or gone. */
export const move = (action: () => unknown) => happen(action, 600);

type Target = string | RegExp | ReturnType<typeof screen.getByText>;

function topmost(words: string | RegExp) {
  const found = [...screen.queryAllByLabelText(words), ...screen.queryAllByText(words)].at(-1);
  if (!found) throw new Error(`Nothing on the screen reads "${words}"`);
  return found;
}

const elementOf = (target: Target) =>
  typeof target === 'string' || target instanceof RegExp ? topmost(target) : target;

/** Taps an element, or the topmost thing with this text or label, and waits for what follows at once. */
export async function tap(target: Target) {
  fireEvent.press(elementOf(target));
  await pass();
}

let clock = 0;

/** Taps as a finger does: at a place, the same unless told otherwise, and `gap` milliseconds after the last one. */
export async function touch(target: Target, gap = 1000, x = 100) {
  noteTouch({ beganAt: (clock += gap), x, y: 100 });
  const view = elementOf(target);
  fireEvent.press(view, { currentTarget: view, nativeEvent: { touches: [] } });
  await pass();
}

/** Taps, then waits as long as a sheet takes to come or go. */
export async function tapAndWait(target: Target) {
  await tap(target);
  await pass(600);
}

export async function tapInTurn(...targets: Target[]) {
  for (const target of targets) await tap(target);
}

export const goBack = () => move(back);

/** Swipes the pager to this slot. */
export async function swipeTo(slot: number) {
  for (const event of ['dragStart', 'move', 'rest']) fireEvent(screen.getByTestId('pager'), event, slot);
  await pass();
}

function touchPoints(path: string, ...points: number[]) {
  const { props } = screen.getByTestId(`page:${path}`, { includeHiddenElements: true });
  points.forEach((pageY, index) => {
    const asks = index === 0 ? props.onStartShouldSetResponderCapture : props.onMoveShouldSetResponderCapture;
    if (asks({ nativeEvent: { pageX: 0, pageY } })) throw new Error('A page took the touch for itself');
  });
}

/** Touches a page with a finger that is not quite still. */
export const touchIn = (path: string) => touchPoints(path, 400, 403);

/** Drags a finger upwards on a page, whether or not something scrolls there. */
export const dragIn = (path: string) => touchPoints(path, 400, 350, 300);

export async function type(label: string | RegExp, text: string) {
  fireEvent.changeText(screen.getByLabelText(label), text);
  await pass();
}

/** What each call of this path carried, in its query or its body. */
export const sentTo = (path: string) =>
  backend()
    .requests.filter((asked) => asked.path === wholePath(path))
    .map(({ query, body }) => ({ ...query, ...body }));

/** Those of them that asked for a list's first page. */
export const firstPagesOf = (path: string) => sentTo(path).filter(({ page }) => page === '1');
