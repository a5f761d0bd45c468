/*
 * Drives the pager through its track's events and checks which pages are drawn, which is in view
 * and when autoplay asks for the next. `Pages` keeps the index in state, so a settled swipe comes
 * back as a new prop. Events carry slots, which a loop shifts by one from the pages.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { Text } from 'react-native';

import { Pager } from '.';
import { measureOnScreen } from '../measure';

function Pages(props: Partial<ComponentProps<typeof Pager>>) {
  const [index, setIndex] = useState(0);
  return (
    <Pager
      count={6}
      index={index}
      onIndexChange={setIndex}
      renderPage={(page) => <Text>{page}</Text>}
      {...props}
    />
  );
}

const tell = (event: string, slot?: number) => fireEvent(screen.getByTestId('pager'), event, slot);

/**
 * The drag must come first: a rest without one reports no page.
 */
function swipeTo(slot: number) {
  tell('dragStart');
  tell('move', slot);
  tell('rest', slot);
}

/**
 * Slots out of view are `aria-hidden`, which this query skips; `drawn` includes them.
 */
const inView = () => screen.getByText(/\d/).props.children;
const drawn = () =>
  screen.getAllByText(/\d/, { includeHiddenElements: true }).map(({ props }) => props.children);

test('a page is drawn once it has been visited, not when it flies past, and is then kept', () => {
  render(<Pages />);
  expect(drawn()).toEqual([0]);

  tell('dragStart');
  // At 0.2 pages 0 and 1 both show, so page 1 counts as visited though the swipe falls back.
  tell('move', 0.2);
  tell('rest', 0);
  expect(drawn()).toEqual([0, 1]);

  screen.rerender(<Pages index={4} />);
  tell('move', 2.5);
  expect(drawn()).toEqual([0, 1, 4]);
  expect(inView()).toBe(4);
});

test('a long feed holds only the page in view and its neighbours', () => {
  render(<Pages count={100} keep="near" />);
  swipeTo(50);
  expect(drawn()).toEqual([49, 50, 51]);
});

test('a loop leads from the first page back to the last, and from there on to the first', () => {
  render(<Pages loop keep="near" />);
  // Slot 0 holds page (0 - 1 + 6) % 6 = 5, the copy of the last.
  swipeTo(0);
  expect(inView()).toBe(5);
  swipeTo(7);
  expect(inView()).toBe(0);
});

test('autoplay goes round, and waits while the member drags', async () => {
  jest.useFakeTimers();
  const wait = () => act(() => jest.advanceTimersByTimeAsync(3000));
  render(<Pages count={2} loop keep="near" autoplayMs={3000} />);
  await wait();
  expect(inView()).toBe(1);

  tell('dragStart');
  await wait();
  expect(inView()).toBe(1);

  // Slot 2 is page 1 again, so the index stays and only the drag ends.
  tell('rest', 2);
  await wait();
  expect(inView()).toBe(0);
  jest.useRealTimers();
});

test('autoplay rests while it is scrolled away, and while its own page is turned aside', async () => {
  jest.useFakeTimers();
  const wait = () => act(() => jest.advanceTimersByTimeAsync(3000));
  const onTurn = jest.fn();
  const banners = (page: number) => page === 0 && <Pages autoplayMs={3000} onIndexChange={onTurn} />;
  render(<Pages renderPage={banners} />);

  // From -500 to -436 the banner lies above the screen, for one measurement only.
  jest.mocked(measureOnScreen).mockResolvedValueOnce({ x: 0, y: -500, width: 375, height: 64 });
  await wait();
  expect(onTurn).not.toHaveBeenCalled();
  await wait();
  expect(onTurn).toHaveBeenCalledTimes(1);

  // Page 0 stays mounted as visited, but is no longer in front.
  screen.rerender(<Pages renderPage={banners} index={1} />);
  await wait();
  expect(onTurn).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
