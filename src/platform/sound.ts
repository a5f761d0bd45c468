import type { AudioPlayer, AudioStatus } from 'expo-audio';

import type { Undo } from './events';
import { loadCode } from './loadCode';

const PROGRESS_EVERY_MS = 250;

interface SoundListeners {
  onTimeUpdate?: () => void;
  onEnded?: () => void;
  onPause?: () => void;
}

/** It is heard on a muted iPhone too, as a video is. */
const RECORDING = { playsInSilentMode: true, interruptionMode: 'doNotMix' } as const;
/** It is not heard on a muted phone, and lets the music of another app go on. */
const SIGNAL = { playsInSilentMode: false, interruptionMode: 'mixWithOthers' } as const;

/** Each says whether something is playing now that is heard on a muted iPhone too. */
const heard = new Set<() => boolean>();

/** For a video: until undone, no signal silences it. */
export function guardFromSignals(isPlaying: () => boolean): Undo {
  heard.add(isPlaying);
  return () => void heard.delete(isPlaying);
}

/** Plays one sound at a time. The device's player is only made, and its library loaded, at the first `play`. */
export class SoundPlayer {
  /** An address, or an imported sound file. A new one is taken up by the next `play`. */
  src: string | number = '';
  paused = true;
  /** Seconds. */
  currentTime = 0;

  private readonly listeners: SoundListeners;
  private readonly mode: typeof RECORDING | typeof SIGNAL;
  private device?: AudioPlayer;
  private loadedSrc?: string | number;

  constructor(listeners: SoundListeners = {}, mode: typeof RECORDING | typeof SIGNAL = RECORDING) {
    this.listeners = listeners;
    this.mode = mode;
    if (mode === RECORDING) guardFromSignals(() => !this.paused);
  }

  play() {
    this.paused = false;
    this.start().catch(() => this.pause());
  }

  pause() {
    if (this.paused) return;
    this.paused = true;
    this.device?.pause();
    this.listeners.onPause?.();
  }

  /** The next `play` begins at the start. */
  stop() {
    this.paused = true;
    this.currentTime = 0;
    this.loadedSrc = undefined;
    this.device?.pause();
  }

  private async start() {
    const { createAudioPlayer, setAudioModeAsync } = await loadCode(() => import('expo-audio'));
    // The mode holds for the whole app.
    const isSignal = this.mode === SIGNAL;
    if (!isSignal || ![...heard].some((isPlaying) => isPlaying())) await setAudioModeAsync(this.mode);
    if (this.paused) return;
    if (!this.device) {
      this.device = createAudioPlayer(this.src, {
        updateInterval: PROGRESS_EVERY_MS,
        // Else the library closes the iPhone's sound after each signal, also to a video that is playing.
        keepAudioSessionActive: isSignal,
      });
      this.device.addListener('playbackStatusUpdate', (status) => this.follow(status));
    } else if (this.loadedSrc !== this.src) {
      this.device.replace(this.src);
    }
    this.loadedSrc = this.src;
    this.device.play();
  }

  private follow({ didJustFinish, playing, currentTime }: AudioStatus) {
    if (this.paused) return;
    if (didJustFinish) {
      this.stop();
      this.listeners.onEnded?.();
    } else if (playing) {
      this.currentTime = currentTime;
      this.listeners.onTimeUpdate?.();
    }
  }
}

const signals = new SoundPlayer({}, SIGNAL);

/** Plays a short imported sound, such as the scanner's beep, from its start. */
export function playSignal(sound: string | number) {
  signals.stop();
  signals.src = sound;
  signals.play();
}
