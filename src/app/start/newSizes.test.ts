import { renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { currentPage, open } from '@/platform/navigation';
import { useAsOpenTextBox } from '@/ui/Field/openTextBoxes';
import { showPage, signIn } from '@testing/app';
import { goBack, move, pass } from '@testing/steps';

import { followWindow } from './newSizes';

const folded = Dimensions.get('window');

async function setWindow(changes: Partial<typeof folded>) {
  Dimensions.set({ window: { ...folded, ...changes }, screen: folded });
  await pass(1000);
}

const relaunches = () => hostStandIn.callsOf('relaunch').length;

beforeAll(() => void followWindow());
beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  await setWindow({});
  jest.useRealTimers();
});

test.each([
  ['an unfolded phone', { width: folded.width * 2 }, 1],
  ['a larger text in the settings', { fontScale: folded.fontScale * 1.3 }, 1],
  ['one above the other on a divided screen', { height: folded.width / 2 }, 0],
  ['a system bar beside the window', { width: folded.width * 0.95 }, 0],
])('the layer restarts for its sizes on %s: %#', async (_, changes, restarts) => {
  await signIn();
  await showPage('/pages/test-bank/index');
  await setWindow(changes);
  expect(relaunches()).toBe(restarts);
});

test('the restart closes no page, loses no text and leads back to the tab', async () => {
  await signIn();
  await showPage('/pages/test-bank/index');
  await move(() => open('/pages/official/index'));
  const textBox = renderHook(useAsOpenTextBox);
  await setWindow({ width: folded.width * 2 });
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
