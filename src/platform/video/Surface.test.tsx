import { render } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { Surface } from './Surface';

const mockPlayer = { play: jest.fn(), pause: jest.fn() };
jest.unmock('./Surface');
jest.mock('expo', () => ({ useEventListener: () => {} }));
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));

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
  const unheard = { onPlay: () => {}, onFirstFrame: () => {}, onFailure: () => {} };
  render(<Surface uri="a.mp4" fit="cover" loop controls={false} paused={false} {...unheard} {...props} />);
  mockPlayer.play.mockClear();

  for (const state of ['background', 'active'] as const) listeners.forEach((hear) => hear(state));
  expect(mockPlayer.play).toHaveBeenCalledTimes(starts);
});
