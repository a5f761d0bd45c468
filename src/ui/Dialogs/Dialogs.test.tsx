/*
 * Drives the real dialog calls against a mounted `Dialogs` on a fake clock, so that animations and
 * toasts run only when `pass` moves time on. `answersTo` starts a question, runs the steps and
 * collects what the promise gives.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { actionSheet, confirm, showLoading, toast } from '@/platform/dialogs';
import { pressBackKey } from '@/platform/navigation/backKey';

import { Dialogs } from '.';

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Returns a function, so the tables can list taps before anything is on the screen.
 */
const tap = (name: string) => () => fireEvent.press(screen.getByText(name));
const tapShade = () => fireEvent.press(screen.getByTestId('shade'));
const backKey = () => act(() => void pressBackKey());

/** Asks, does the steps in one hurry, and tells the answers that have come before and after the way out. */
async function answersTo(ask: () => Promise<unknown>, steps: (() => void)[]) {
  const answers: unknown[] = [];
  act(() => void ask().then((answer) => answers.push(answer)));
  // No waiting between steps, so a second tap lands while the first one's way out has yet to play.
  for (const step of steps) step();
  // Zero milliseconds flush settled promises but finish no animation: an answer found here would
  // have come too early.
  await pass(0);
  expect(answers).toEqual([]);
  await pass(1000);
  return answers;
}

beforeEach(() => {
  jest.useFakeTimers();
  render(<Dialogs />);
});

// Lets running animations and toasts end while the clock is still fake, before the next test
// starts.
afterEach(async () => {
  await pass(2000);
  jest.useRealTimers();
});

test.each([
  ['its act', [tap('删除')], true],
  ['取消', [tap('取消')], false],
  ['the back key', [backKey], false],
  ['the first of two taps', [tap('删除'), tap('取消')], true],
  ['a button, not by the shade', [tapShade, tap('删除')], true],
])('a dialog is answered by %s, once it has closed', async (_, steps, answer) => {
  const ask = () => confirm({ content: '删除这条评论？', confirmText: '删除' });
  expect(await answersTo(ask, steps)).toEqual([answer]);
  expect(screen.queryByText('删除这条评论？')).toBeNull();
});

test.each([
  ['a row', tap('视频'), { label: '视频' }],
  ['取消', tap('取消'), undefined],
  ['the shade', tapShade, undefined],
  ['the back key', backKey, undefined],
])('an action sheet is answered by %s', async (_, step, answer) => {
  // The expected answer is the row itself, although `ActionSheet` settles with an index:
  // `actionSheet` turns one into the other.
  const ask = () => actionSheet([{ label: '图文' }, { label: '视频' }]);
  expect(await answersTo(ask, [step])).toEqual([answer]);
  expect(screen.queryByRole('menuitem')).toBeNull();
});

test('a dialog that follows another at once can be answered too', async () => {
  const ask = () =>
    confirm({ content: '第一问' }).then(() => confirm({ content: '第二问', cancelText: null }));
  // Still empty here, since the chained promise waits for the second dialog. The same array gets
  // its answer after 确定 is tapped below.
  const answers = await answersTo(ask, [tap('取消')]);
  expect(screen.queryByText('取消')).toBeNull();
  tap('确定')();
  await pass(1000);
  expect(answers).toEqual([true]);
});

test('a toast takes the place of the loading overlay, and goes by itself', async () => {
  act(() => void showLoading());
  expect(screen.getByRole('progressbar', { name: '加载中' })).toBeVisible();
  act(() => toast('网络异常'));
  expect(screen.queryByRole('progressbar')).toBeNull();
  expect(screen.getByRole('alert')).toHaveTextContent('网络异常');
  await pass(1500);
  expect(screen.queryByRole('alert')).toBeNull();
});
