import type { Ref } from 'react';

export interface SurfaceHandle {
  seek: (seconds: number) => void;
}

/** The bare moving picture, filling its parent. It starts to play when it appears, unless `paused`. */
export interface SurfaceProps {
  uri: string;
  /** The system's own. With them, the end of `paused` leaves it to the member to go on. */
  controls: boolean;
  loop: boolean;
  paused: boolean;
  fit: 'contain' | 'cover';
  onPlay?: () => void;
  /** The system has paused it and will not start it again: for a call, say, or when the earphones come out. */
  onInterrupt?: () => void;
  /** Called once, with a duration above 0, in seconds. */
  onLoad?: (duration: number) => void;
  onFirstFrame: () => void;
  /** All in seconds; `duration` is above 0. */
  onProgress?: (position: number, duration: number, bufferedPosition: number) => void;
  /** Called when buffering begins and when it ends. */
  onBuffer?: (isBuffering: boolean) => void;
  /** A `seek` has arrived at this position. */
  onSeek?: (position: number) => void;
  onEnd?: () => void;
  onFailure: () => void;
  ref?: Ref<SurfaceHandle>;
}
