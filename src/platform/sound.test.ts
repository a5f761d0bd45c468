/*
 * Plays signals and recordings and reads, from the calls to the mocked `setAudioModeAsync`, which
 * mode each asked for: true for a recording, false for a signal, no entry where the mode was left
 * alone.
 */
import { setAudioModeAsync } from 'expo-audio';

import { guardFromSignals, playSignal, SoundPlayer } from './sound';

/**
 * `play` returns before its asynchronous start is done; this lets the pending promise steps run
 * first.
 */
const settled = () => new Promise(setImmediate);
const modes = () => jest.mocked(setAudioModeAsync).mock.calls.map(([mode]) => mode.playsInSilentMode);

beforeEach(() => jest.mocked(setAudioModeAsync).mockClear());

test('a signal silences no video', async () => {
  let isPlaying = true;
  const endGuard = guardFromSignals(() => isPlaying);
  playSignal('beep.mp3');
  await settled();
  expect(modes()).toEqual([]);

  isPlaying = false;
  playSignal('beep.mp3');
  await settled();
  expect(modes()).toEqual([false]);
  endGuard();
});

test('a muted phone plays a recording but no signal, unless a recording is running', async () => {
  const recording = new SoundPlayer();
  recording.src = '/storage/heart.mp3';
  recording.play();
  await settled();
  playSignal('beep.mp3');
  await settled();
  expect(modes()).toEqual([true]);

  // A paused recording no longer counts as heard, so the signal may set its own mode, and the
  // recording must set its mode again.
  recording.pause();
  playSignal('beep.mp3');
  await settled();
  recording.play();
  await settled();
  expect(modes()).toEqual([true, false, true]);
});
