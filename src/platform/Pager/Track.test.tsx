/*
 * Runs the pager on its real track, over a plain view that takes hand-made native events and
 * records the commands it gets. The order of those events matters, as the track remembers the last
 * position and selection. The phone is iOS, where a selection without a drag counts as a whole
 * swipe.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { Text } from 'react-native';

import { Pager } from '.';
import { playPhone } from '../phone';

/**
 * Jest lifts the mock factory above this line and lets it use outer variables whose names start
 * with `mock`.
 */
const mockCommands = { setPage: jest.fn(), setPageWithoutAnimation: jest.fn() };

jest.unmock('@/platform/Pager/Track');
jest.mock('react-native-pager-view', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  return function PagerView({ ref, ...props }: { ref: unknown }) {
    useImperativeHandle(ref, () => mockCommands);
    return <View testID="native-pager" {...props} />;
  };
});

function Pages(props: Partial<ComponentProps<typeof Pager>>) {
  const [index, setIndex] = useState(0);
  return (
    <Pager
      count={3}
      keep="near"
      index={index}
      onIndexChange={setIndex}
      renderPage={(page) => <Text>{page}</Text>}
      {...props}
    />
  );
}

const tell = (event: string, nativeEvent: object) =>
  fireEvent(screen.getByTestId('native-pager'), event, { nativeEvent });
const select = (position: number) => tell('pageSelected', { position });
const drag = () => tell('pageScrollStateChanged', { pageScrollState: 'dragging' });

/**
 * The scroll goes first, because going idle rounds the last known position to a slot.
 */
function restAt(position: number) {
  tell('pageScroll', { position, offset: 0 });
  tell('pageScrollStateChanged', { pageScrollState: 'idle' });
}

const inView = () => screen.getByText(/\d/).props.children;

beforeEach(() => {
  jest.clearAllMocks();
  playPhone('ios');
});

test('a page that is selected under the finger is not turned to when the finger goes back', () => {
  render(<Pages loop />);
  drag();
  select(0);
  expect(mockCommands.setPageWithoutAnimation).not.toHaveBeenCalled();

  select(1);
  restAt(1);
  expect(inView()).toBe(0);
});

test('a loop slides on to the copy of its first page, and jumps only once it is there', () => {
  render(<Pages loop index={2} />);
  screen.rerender(<Pages loop index={0} />);
  // Page 0 follows page 2 through slot 4, its copy; `goTo` has already noted that slot, so this
  // selection changes nothing.
  select(4);
  expect(mockCommands.setPage.mock.calls).toEqual([[4]]);
  expect(mockCommands.setPageWithoutAnimation).not.toHaveBeenCalled();

  // Slot 4 shows page (4 - 1 + 3) % 3 = 0, whose own slot is 1.
  restAt(4);
  expect(mockCommands.setPageWithoutAnimation.mock.calls).toEqual([[1]]);
});

test('a swipe during which more pages arrive ends on the selected page', () => {
  render(<Pages />);
  drag();
  select(1);
  // The slots grow from 3 to 6 without an idle event, so the track itself ends the swipe at slot
  // 1.
  screen.rerender(<Pages count={6} />);
  expect(inView()).toBe(1);
});

test('a pager that reports nothing but its selection still turns', () => {
  render(<Pages />);
  select(1);
  select(2);
  expect(inView()).toBe(2);
});
