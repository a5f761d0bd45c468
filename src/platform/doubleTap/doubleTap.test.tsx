/*
 * Drives the guard with made-up touches and checks which ones the double tap rule drops. Each
 * touch moves a shared clock forward, and between two touches a test changes what is in front or
 * takes a press. The clock and the rule's state run on from test to test, so a test's first touch
 * comes 1000 ms after the last one, too late to be a second half.
 */
import { act, screen } from '@testing-library/react-native';
import { View } from 'react-native';

import { createModalHost } from '@/components/ModalHost';
import { loadNoPageBut, show, SHOWN_PATH } from '@testing/app';
import { pass } from '@testing/steps';

import { confirm, toast } from '../dialogs';
import { host } from '../host';
import { AbovePage, back, open, restart, switchTab } from '../navigation';
import { takePress } from './rule';

let clock = 0;

/** Puts a finger down, so long after the one before, and says whether the guard has taken the touch away. */
function isDroppedAfter(gap: number, { fingers = 1, on = 'RN:View' } = {}) {
  clock += gap;
  const touches = Array.from({ length: fingers });
  // Every touch lands on the same spot, so distance never rules out a second half.
  const nativeEvent = { timestamp: clock, pageX: 100, pageY: 100, touches };
  const [guard] = screen.getAllByTestId('touch-guard');
  return guard?.props.onStartShouldSetResponderCapture({ nativeEvent, target: { tagName: on } });
}

const openPage = () => open('/pages/scan/index');

beforeEach(async () => {
  jest.useFakeTimers();
  await show(<View />);
});

afterEach(() => jest.useRealTimers());

test.each<[string, () => unknown, boolean]>([
  ['nothing', () => {}, false],
  ['a toast', () => toast('已收藏'), false],
  ['a page', openPage, true],
  ['a sheet', () => screen.rerender(<AbovePage>{null}</AbovePage>), true],
  ['a dialog', () => confirm({ title: '删除' }), true],
  ['a view above the app', () => createModalHost(() => null).show({}), true],
  ['a hosted screen', () => host.showModal('AlbumSettingsModal'), true],
])('a quick second touch after %s has come', async (_, come, isDropped) => {
  isDroppedAfter(1000);
  act(() => void come());
  // The thread is slow: only the events' own times count.
  await pass(1000);
  // 399 ms is just inside the limit of 400, so only a change of what is in front decides.
  expect(isDroppedAfter(399)).toBe(isDropped);
});

test('the page that is uncovered drops it too, but neither a further finger nor the next touch', async () => {
  act(openPage);
  await pass(1000);
  isDroppedAfter(1000);
  act(back);
  // The touch with two fingers is never noted, so the next one stands 100 ms after the touch
  // before the page left and is dropped. The last sees no change of front since that one.
  expect([isDroppedAfter(50, { fingers: 2 }), isDroppedAfter(50), isDroppedAfter(100)]).toEqual([
    false,
    true,
    false,
  ]);
});

test('the next tab can be chosen at once, but a page above the tabs drops a quick second touch', async () => {
  loadNoPageBut(SHOWN_PATH);
  act(() => restart('/pages/tabbar/home'));
  await pass(1000);
  isDroppedAfter(1000);
  act(() => switchTab('/pages/tabbar/messages'));
  await pass(1000);
  expect(isDroppedAfter(200)).toBe(false);
  act(openPage);
  await pass(1000);
  expect(isDroppedAfter(200)).toBe(true);
});

test.each([
  ['a text box', 'RN:TextInput', true],
  ['a list, which it may scroll', 'RN:ScrollView', false],
])('a quick second touch on %s that has taken the place of a button', (_, on, isDropped) => {
  isDroppedAfter(1000);
  // Nothing in front changes here: the press alone makes the rule drop the touch on a text box.
  takePress('取消', undefined);
  expect(isDroppedAfter(200, { on })).toBe(isDropped);
});

test('a touch 400 ms after the one before reaches a page that has just come', async () => {
  isDroppedAfter(1000);
  act(openPage);
  await pass();
  expect(isDroppedAfter(400)).toBe(false);
});
