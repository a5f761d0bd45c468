/** The bare moving picture, filling its parent. It starts to play when it appears, unless `paused`. */
export interface SurfaceProps {
  uri: string;
  /** The system's own. With them, the end of `paused` leaves it to the member to go on. */
  controls: boolean;
  loop: boolean;
  paused: boolean;
  fit: 'contain' | 'cover';
  onPlay: () => void;
  onFirstFrame: () => void;
  /** Both in seconds; `duration` is above 0. */
  onProgress?: (position: number, duration: number) => void;
  onFailure: () => void;
}
