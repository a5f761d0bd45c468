/*
 * Checks that a form scrolls to one of its parts only after the keyboard has gone, and that
 * `AboveKeyboard` takes the bottom inset away while the keyboard covers it. No real keyboard or
 * layout is involved: the tests catch the listeners given to `Keyboard`, call them by hand, and
 * supply the measured positions.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useRef } from 'react';
import { Keyboard, type KeyboardEventListener, ScrollView, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { AboveKeyboard, FormScrollView, useShowPart } from './keyboard';
import { measureOnScreen } from './measure';
import { useSafeArea } from './safeArea';

afterEach(() => jest.restoreAllMocks());

const insets = { top: 47, right: 0, bottom: 34, left: 0 };
const Room = () => <Text>{`room below: ${useSafeArea().bottom}`}</Text>;

function Part() {
  const view = useRef<View>(null);
  const show = useShowPart();
  return (
    <View ref={view}>
      <Text onPress={() => show(view.current)}>治疗方法</Text>
    </View>
  );
}

// The area starts at 92, 96 is kept free above a part, and the form is scrolled by 1000. A part at
// -300 gives 1000 - 300 - 96 - 92 = 512; one at -900 would give -88, which is held at 0. A part at
// 300 ends at 368, within the area's end at 742, so nothing scrolls.
test.each([
  ['above the area', -300, { y: 512 }],
  ['at the start of the form', -900, { y: 0 }],
  ['below the area', 900, { y: 1712 }],
  ['in view', 300, undefined],
])('a part %s is scrolled to once the keyboard is away', async (_, y, place) => {
  let hide: () => void = () => {};
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(true);
  jest.spyOn(Keyboard, 'addListener').mockImplementation((event, listener) => {
    if (event === 'keyboardDidHide') hide = listener as () => void;
    return { remove() {} } as ReturnType<typeof Keyboard.addListener>;
  });
  render(
    <FormScrollView>
      <Part />
    </FormScrollView>,
  );
  const scroller = screen.UNSAFE_getByType(ScrollView);
  const { scrollTo } = scroller.instance;
  scrollTo.mockClear();
  // The form knows its offset only from scroll events.
  fireEvent.scroll(scroller, { nativeEvent: { contentOffset: { y: 1000 } } });
  fireEvent.press(screen.getByText('治疗方法'));
  // The values are used up in the order of asking: first the scroll area, then the part.
  jest
    .mocked(measureOnScreen)
    .mockResolvedValueOnce({ x: 0, y: 92, width: 390, height: 650 })
    .mockResolvedValueOnce({ x: 0, y, width: 390, height: 68 });
  await act(async () => {});
  expect(scrollTo).not.toHaveBeenCalled();
  await act(async () => hide());
  expect(scrollTo.mock.calls).toEqual(place ? [[place]] : []);
});

test('a bar on the keyboard keeps no room for the home indicator', async () => {
  const listeners: Record<string, KeyboardEventListener> = {};
  jest.spyOn(Keyboard, 'addListener').mockImplementation((event, listener) => {
    // iOS listens to the "Will" events and Android to the "Did" ones; one key serves both.
    listeners[event.replace('Will', 'Did')] = listener;
    return { remove() {} } as ReturnType<typeof Keyboard.addListener>;
  });
  const tell = (event: string, screenY: number) =>
    act(async () =>
      listeners[event]?.({
        endCoordinates: { screenX: 0, screenY, width: 390, height: 844 - screenY },
      } as Parameters<KeyboardEventListener>[0]),
    );
  // The view ends at 92 + 752 = 844, so a keyboard whose top is at 508 covers 336 of it.
  jest.mocked(measureOnScreen).mockResolvedValue({ x: 0, y: 92, width: 390, height: 752 });

  render(
    <SafeAreaInsetsContext value={insets}>
      <AboveKeyboard>
        <Room />
      </AboveKeyboard>
    </SafeAreaInsetsContext>,
  );
  expect(screen.getByText('room below: 34')).toBeOnTheScreen();
  await tell('keyboardDidShow', 508);
  expect(screen.getByText('room below: 0')).toBeOnTheScreen();
  await tell('keyboardDidHide', 844);
  expect(screen.getByText('room below: 34')).toBeOnTheScreen();
});
