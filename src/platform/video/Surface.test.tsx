/*
 * Renders the real `Surface` on a fake player, to check when it starts again after the app was
 * left and when it reports an interruption. The tests play the system's part: they call the
 * captured listeners and set the player's state by hand.
 */
import { render } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { Surface } from './Surface';

/**
 * Jest lets a mock's factory use outer variables only when their names begin with `mock`.
 */
const mockListeners = new Map<string, () => void>();
const mockPlayer = {
  play: jest.fn(),
  pause: jest.fn(),
  addListener(event: string, listener: () => void) {
    mockListeners.set(event, listener);
    return { remove: () => mockListeners.delete(event) };
  },
};
jest.unmock('./Surface');
// The events heard through `useEventListener` are silenced, so the map holds only what
// `useInterruption` adds to the player itself.
jest.mock('expo', () => ({ useEventListener: () => {} }));
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));

const unheard = { onFirstFrame: () => {}, onFailure: () => {} };

afterEach(() => jest.useRealTimers());

test.each([
  ['one that plays by itself goes on', {}, 1],
  ['a paused one stays paused', { paused: true }, 0],
  ['one with controls waits for the member', { controls: true }, 0],
])('back in the app, %s', (_, props, starts) => {
  const listeners: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener);
    return { remove: () => {} };
  });
  render(<Surface uri="a.mp4" fit="cover" loop controls={false} paused={false} {...unheard} {...props} />);
  // Forgets the start made on mounting, so that only starts caused by the return are counted.
  mockPlayer.play.mockClear();

  for (const state of ['background', 'active'] as const) listeners.forEach((hear) => hear(state));
  expect(mockPlayer.play).toHaveBeenCalledTimes(starts);
});

test.each([
  ['a ready video that stays still', false, { status: 'readyToPlay', playing: false }, 1],
  ['a short stop, as for a seek', false, { status: 'readyToPlay', playing: true }, 0],
  ['buffering', false, { status: 'loading', playing: false }, 0],
  ['a pause that was asked for', true, { status: 'readyToPlay', playing: false }, 0],
])('whether %s is an interruption', (_, paused, later, reports) => {
  jest.useFakeTimers();
  const onInterrupt = jest.fn();
  render(<Surface uri="a.mp4" fit="cover" loop controls={false} {...unheard} {...{ paused, onInterrupt }} />);
  // Starts the wait of 2000 ms. A paused video is not watched and has no listener, hence the `?.`.
  mockListeners.get('playingChange')?.();
  // The state is set after the event because it is read only when the wait ends, well within the
  // 5000 ms.
  Object.assign(mockPlayer, later);
  jest.advanceTimersByTime(5000);
  expect(onInterrupt).toHaveBeenCalledTimes(reports);
});
