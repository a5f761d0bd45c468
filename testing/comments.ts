import { act, fireEvent, screen, within } from '@testing-library/react-native';

import { backend, settle } from './app';

// For tests of comments under fake timers.

export async function pass(ms: number) {
  await act(() => jest.advanceTimersByTimeAsync(ms));
  await settle();
}

/** Taps, then waits as long as a sheet takes to come or go. */
export async function tap(target: string | RegExp | ReturnType<typeof screen.getByText>) {
  fireEvent.press(typeof target === 'string' || target instanceof RegExp ? screen.getByText(target) : target);
  await settle();
  await pass(600);
}

/** The field of the writing sheet, while that is shown. */
export const commentField = () => screen.queryByPlaceholderText(/./);

export const typeComment = (text: string) => fireEvent.changeText(screen.getByPlaceholderText(/./), text);

export async function sendComment(text: string) {
  typeComment(text);
  await tap('发送');
}

/** The row of a top-level comment, or of a reply, that holds these words. */
export function rowWith(words: string | RegExp, kind: 'comment' | 'reply' = 'comment') {
  const row = screen.getAllByTestId(kind).find((each) => within(each).queryByText(words));
  if (!row) throw new Error(`No ${kind} holds ${words}`);
  return within(row);
}

export const requestsTo = (ending: string) => backend().requests.filter(({ path }) => path.endsWith(ending));
