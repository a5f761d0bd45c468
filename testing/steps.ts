import { act, fireEvent, screen } from '@testing-library/react-native';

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

type Target = string | RegExp | ReturnType<typeof screen.getByText>;

function topmost(words: string | RegExp) {
  const found = [...screen.queryAllByLabelText(words), ...screen.queryAllByText(words)].at(-1);
  if (!found) throw new Error(`Nothing on the screen reads "${words}"`);
  return found;
}

/** Taps an element, or the topmost thing with this text or label, and waits for what follows at once. */
export async function tap(target: Target) {
  fireEvent.press(typeof target === 'string' || target instanceof RegExp ? topmost(target) : target);
  await pass();
}

/** Taps, then waits as long as a sheet takes to come or go. */
export async function tapAndWait(target: Target) {
  await tap(target);
  await pass(600);
}

/** Leaves the page in front, and waits until it has gone. */
export async function goBack() {
  act(back);
  await pass(600);
}

export async function type(label: string, text: string) {
  fireEvent.changeText(screen.getByLabelText(label), text);
  await pass();
}

/** What each call of this path carried, in its query or its body. */
export const sentTo = (path: string) =>
  backend()
    .requests.filter((asked) => asked.path === wholePath(path))
    .map(({ query, body }) => ({ ...query, ...body }));
