/*
 * Checks which changes of the window make the app relaunch, by setting Dimensions, letting fake
 * time pass and counting the host's relaunch calls. setWindow changes the size within a run, while
 * runAnew imitates a new start by also resetting unitsOfStyles and calling followWindow again. The
 * folded window is the common starting point of the tests.
 */
import { renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { outboxTo } from '@/pages/messages/chat/outbox';
import { currentPage, open } from '@/platform/navigation';
import { unitsNow, unitsOfStyles } from '@/platform/size';
import { useAsOpenTextBox } from '@/ui/Field/openTextBoxes';
import { showPage, signIn } from '@testing/app';
import { goBack, move, pass } from '@testing/steps';

import { followWindow } from './newSizes';

const folded = Dimensions.get('window');

const unfolded = { width: folded.width * 2 };

async function setWindow(changes: Partial<typeof folded>) {
  // Sizes left out of `changes` fall back to the folded window, not to the last one set.
  Dimensions.set({ window: { ...folded, ...changes }, screen: folded });
  await pass(1000);
}

/** The next run, which makes its styles for the window that the system reports at its start. */
async function runAnew(window: Partial<typeof folded>) {
  Dimensions.set({ window: { ...folded, ...window }, screen: folded });
  Object.assign(unitsOfStyles, unitsNow());
  await followWindow();
  await pass(1000);
}

const relaunches = () => hostStandIn.callsOf('relaunch').length;

beforeAll(() => void followWindow());
beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  // Comes before the real timers return, since setWindow lets 1000 ms of fake time pass.
  await setWindow({});
  jest.useRealTimers();
});

test.each([
  ['an unfolded phone', unfolded, 1],
  ['a larger text in the settings', { fontScale: folded.fontScale * 1.3 }, 1],
  ['one above the other on a divided screen', { height: folded.width / 2 }, 0],
  ['a system bar beside the window', { width: folded.width * 0.95 }, 0],
])('the layer restarts for its sizes on %s: %#', async (_, changes, restarts) => {
  await signIn();
  await showPage('/pages/test-bank/index');
  await setWindow(changes);
  expect(relaunches()).toBe(restarts);
});

test('the layer does not restart again for sizes that the system always reports too late', async () => {
  await signIn();
  await showPage('/pages/test-bank/index');
  // Each run starts folded and unfolds afterwards; only one of the three may restart, so the total
  // stays at 1.
  for (let run = 0; run < 3; run++) {
    await runAnew(folded);
    await setWindow(unfolded);
  }
  expect(relaunches()).toBe(1);
});

test('a phone that was unfolded yesterday may be unfolded again', async () => {
  await signIn();
  await showPage('/pages/test-bank/index');
  await setWindow(unfolded);
  // This run starts with the unfolded size, so the restart had its effect; that is what lets the
  // later unfolding count as new.
  await runAnew(unfolded);
  await runAnew(folded);
  expect(relaunches()).toBe(1);
  await setWindow(unfolded);
  expect(relaunches()).toBe(2);
});

test('the restart closes no page, loses no text and leads back to the tab', async () => {
  await signIn();
  await showPage('/pages/test-bank/index');
  await move(() => open('/pages/official/index'));
  const textBox = renderHook(useAsOpenTextBox);
  await setWindow(unfolded);
  // The page on top and then the text box hold the restart back: 5000 ms pass without one before
  // each is left.
  for (const leave of [goBack, textBox.unmount]) {
    await pass(5000);
    expect(relaunches()).toBe(0);
    await leave();
  }
  await pass(1000);
  expect(relaunches()).toBe(1);

  await showPage('/pages/tabbar/home');
  await followWindow();
  await pass();
  expect(currentPage().path).toBe('/pages/test-bank/index');
});

test('a text left in the box of a chat holds the restart back', async () => {
  await signIn();
  await showPage('/pages/test-bank/index');
  // No chat page is opened here, so the draft alone has to hold the restart back.
  const { draft } = outboxTo('1');
  draft.set('写了一半');
  await setWindow(unfolded);
  await pass(5000);
  expect(relaunches()).toBe(0);
  draft.set('');
  await pass(1000);
  expect(relaunches()).toBe(1);
});
