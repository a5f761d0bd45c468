/*
 * Checks the bookkeeping of `createTabLists` without rendering: fake lists report each jump back
 * through `moved`, so header and offsets change as they would on screen. Fake timers control the
 * wait before a rest is announced.
 */
import { Animated, DeviceEventEmitter } from 'react-native';

import { createTabLists } from './tabLists';

/**
 * A fraction on purpose: the one-pixel tolerance in `align` matters only when the header ends
 * between whole pixels.
 */
const HEADER = 200.2;

beforeEach(() => jest.useFakeTimers());

/** Two lists under a header; each tells its tabs of every jump, as a real one does. */
function twoLists() {
  const lists = createTabLists(0);
  const offsets = [0, 0];
  const scroll = (tab: number, offset: number) => lists.moved(tab, (offsets[tab] = offset));
  const turnTo = (tab: number) => lists.follow(tab, HEADER, new Animated.Value(0));
  for (const tab of [0, 1]) lists.hold(tab, { scrollToOffset: ({ offset }) => scroll(tab, offset) });
  turnTo(0);
  return { lists, offsets, scroll, turnTo };
}

test.each([
  ['half hidden', 80, 80],
  ['wholly hidden', 900, HEADER],
])('with the header %s, the next tab begins right under the bar', (_, scrolled, begins) => {
  const { offsets, scroll, turnTo } = twoLists();
  scroll(0, scrolled);
  turnTo(1);
  // At 900 the header is hidden by its full 200.2, so the second list needs to start no further
  // down than that.
  expect(offsets).toEqual([scrolled, begins]);
});

test('a tab keeps its place while the header stays hidden, and gives it up once the header is back', () => {
  const { lists, offsets, scroll, turnTo } = twoLists();
  scroll(0, 900);
  turnTo(1);
  scroll(1, 500);
  turnTo(0);
  expect(offsets).toEqual([900, 500]);

  scroll(0, 30);
  lists.alignAll();
  // With only 30 hidden, the second list's 500 would leave its first rows out of sight under a
  // header that has come back, so it jumps to 30.
  expect(offsets).toEqual([30, 30]);
});

test('a tab keeps its place though another stands at the whole pixel next to where the header ends', () => {
  const { offsets, scroll, turnTo } = twoLists();
  turnTo(1);
  scroll(1, 500);
  turnTo(0);
  scroll(0, 200);
  turnTo(1);
  // Hidden is 200 and the second list counts as 200.2; a difference of 0.2 is under one pixel, so
  // 500 stays.
  expect(offsets).toEqual([200, 500]);
});

test('after a throw of the header past the end of the list, the next drag begins at that end', () => {
  const { lists, scroll } = twoLists();
  scroll(0, HEADER);
  // At its end, a list does not move and so tells nothing.
  lists.hold(0, { scrollToOffset: () => {} });
  lists.scrollTo(1500);
  expect(lists.offset()).toBe(HEADER);
});

test('once the header has stopped, React Native is told to measure its buttons at their new place', () => {
  const synced = jest.fn();
  const subscription = DeviceEventEmitter.addListener('onUserDrivenAnimationEnded', synced);
  const { lists } = twoLists();
  lists.scrollTo(80);
  lists.scrollTo(HEADER);
  jest.advanceTimersByTime(100);
  // The list glides on under the header.
  lists.scrollTo(900);
  // 200 ms after the header stopped, past the 120 ms wait; had the scroll to 900 restarted it,
  // nothing would have fired yet.
  jest.advanceTimersByTime(100);
  subscription.remove();
  expect(synced).toHaveBeenCalledTimes(1);
});
