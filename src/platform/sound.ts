import type { AudioPlayer, AudioStatus } from 'expo-audio';

import { loadCode } from './loadCode';

const PROGRESS_EVERY_MS = 250;

interface SoundListeners {
  onTimeUpdate?: () => void;
  onEnded?: () => void;
  onPause?: () => void;
}

/** Plays one sound at a time. The device's player is only made, and its library loaded, at the first `play`. */
export class SoundPlayer {
  /** An address, or an imported sound file. A new one is taken up by the next `play`. */
  src: string | number = '';
  paused = true;
  /** Seconds. */
  currentTime = 0;

  private readonly listeners: SoundListeners;
  private device?: AudioPlayer;
  private loadedSrc?: string | number;

  constructor(listeners: SoundListeners = {}) {
    this.listeners = listeners;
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
    const { createAudioPlayer } = await loadCode(() => import('expo-audio'));
    if (this.paused) return;
    if (!this.device) {
      this.device = createAudioPlayer(this.src, { updateInterval: PROGRESS_EVERY_MS });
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

const signals = new SoundPlayer();

/** Plays a short imported sound, such as the scanner's beep, from its start. */
export function playSignal(sound: string | number) {
  signals.stop();
  signals.src = sound;
  signals.play();
}
