/*
 * Runs two hooks against the one shared player and follows their states through play, pause, a
 * change of sound and the end.
 */
import { act, renderHook } from '@testing-library/react-native';

import { AudioManager } from './AudioManager';
import { usePostAudio } from './usePostAudio';

/**
 * The time is set before the event is told, because listeners read it from the player.
 */
const progressTo = (seconds: number) =>
  act(async () => {
    AudioManager.shared.context.currentTime = seconds;
    AudioManager.Event.timeUpdate.tell();
  });

test('two posts share one player', async () => {
  const first = renderHook(() => usePostAudio('a.mp3')).result;
  const second = renderHook(() => usePostAudio('b.mp3')).result;
  const states = () =>
    [first, second].map(({ current }) => `${current.isPlayingAudio} ${current.audioPlayTimeFormat}`);

  await act(async () => first.current.onClickAudio());
  await progressTo(65);
  expect(states()).toEqual(['true 01:05', 'false 00:00']);
  await act(async () => first.current.onClickAudio());
  expect(states()).toEqual(['false 01:05', 'false 00:00']);

  // The first hook still holds 01:05 here. The next time update, now for b.mp3, sets it back to
  // 00:00.
  await act(async () => second.current.onClickAudio());
  expect(AudioManager.shared.context).toMatchObject({ src: 'b.mp3', paused: false });
  await progressTo(5.4);
  expect(states()).toEqual(['false 00:00', 'true 00:05']);
  act(() => AudioManager.Event.ended.tell());
  expect(states()).toEqual(['false 00:00', 'false 00:00']);
});
