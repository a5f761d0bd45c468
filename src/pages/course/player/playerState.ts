import { Animated } from 'react-native';

import { observed } from '@/platform/observed';
import type { SurfaceHandle } from '@/platform/video';

import { formatSeconds } from './time';
import type { VideoProps } from './types';

/** What the player renders from. A change of it renders the whole player. */
export interface PlayerState {
  paused: boolean;
  /** Why the video has stopped by itself, if it has. */
  stop: 'ended' | 'failed' | undefined;
  /** Counts the new tries after a failure. */
  attempt: number;
  /** In seconds; 0 until the video has loaded, and until then nothing seeks. */
  duration: number;
  hasPicture: boolean;
  isFull: boolean;
  showConts: boolean;
  showLoading: boolean;
  showEpisodes: boolean;
  /** The times read "00:00" and the bar is empty, until the next load. */
  admRePlay: boolean;
  /** The preview has reached its limit. */
  showOpenVip: boolean;
}

export type PlayerCore = ReturnType<typeof createPlayerCore>;

/** What the parts of one player share. Whatever changes with every report or move lies outside `state`. */
export function createPlayerCore(firstProps: VideoProps) {
  let props = firstProps;
  let surface: SurfaceHandle | null = null;
  const state = observed<PlayerState>({
    paused: props.autoPlay === false,
    stop: undefined,
    attempt: 0,
    duration: 0,
    hasPicture: false,
    isFull: false,
    showConts: true,
    showLoading: false,
    showEpisodes: false,
    admRePlay: false,
    showOpenVip: false,
  });

  function change(changes: Partial<PlayerState>) {
    const before = state.get();
    const keys = Object.keys(changes) as (keyof PlayerState)[];
    if (keys.some((key) => changes[key] !== before[key])) state.set({ ...before, ...changes });
  }

  return {
    state,
    change,
    played: new Animated.Value(0),
    buffered: new Animated.Value(0),
    timeText: observed(formatSeconds(0)),
    props: () => props,
    follow(newest: VideoProps) {
      props = newest;
    },
    holdSurface(handle: SurfaceHandle | null) {
      surface = handle;
    },
    seek(seconds: number) {
      if (state.get().duration > 0) surface?.seek(Math.max(0, seconds));
    },
  };
}
