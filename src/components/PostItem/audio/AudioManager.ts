import { defineEvent } from '@/platform/events';
import { SoundPlayer } from '@/platform/sound';

/** The app's one audio player. Its events carry nothing: a listener reads `shared.context`. */
export class AudioManager {
  static readonly Event = {
    timeUpdate: defineEvent('AudioManager_EVENT_timeUpdate'),
    ended: defineEvent('AudioManager_EVENT_ended'),
    pause: defineEvent('AudioManager_EVENT_pause'),
  };

  static readonly shared = new AudioManager();

  readonly context = new SoundPlayer({
    onTimeUpdate: AudioManager.Event.timeUpdate.tell,
    onEnded: AudioManager.Event.ended.tell,
    onPause: AudioManager.Event.pause.tell,
  });

  holds(address: string) {
    return this.context.src === address;
  }

  /** Plays or pauses this sound. Any other ends. */
  toggle(address: string) {
    const player = this.context;
    if (!this.holds(address)) {
      player.stop();
      player.src = address;
    }
    if (player.paused) player.play();
    else player.pause();
  }
}
