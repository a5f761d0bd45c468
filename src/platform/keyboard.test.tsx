import { act, render, screen } from '@testing-library/react-native';
import { Keyboard, type KeyboardEventListener, Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { AboveKeyboard } from './keyboard';
import { measureOnScreen } from './measure';
import { useSafeArea } from './safeArea';

const insets = { top: 47, right: 0, bottom: 34, left: 0 };
const Room = () => <Text>{`room below: ${useSafeArea().bottom}`}</Text>;

test('a bar on the keyboard keeps no room for the home indicator', async () => {
  const listeners: Record<string, KeyboardEventListener> = {};
  jest.spyOn(Keyboard, 'addListener').mockImplementation((event, listener) => {
    listeners[event.replace('Will', 'Did')] = listener;
    return { remove() {} } as ReturnType<typeof Keyboard.addListener>;
  });
  const tell = (event: string, screenY: number) =>
    act(async () =>
      listeners[event]?.({
        endCoordinates: { screenX: 0, screenY, width: 390, height: 844 - screenY },
      } as Parameters<KeyboardEventListener>[0]),
    );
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
