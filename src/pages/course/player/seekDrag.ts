import { observed } from '@/platform/observed';

import type { ControlsFade } from './controlsFade';
import type { PlayerCore } from './playerState';
import { formatSeconds, getMaxdata } from './time';
import { boxSize, type Point } from './VideoBox';

/** From each side of the box to the progress bar's track. */
export const TRACK_START = 100;
/** The dot's touch area begins so far before the end of the played part. */
export const DOT_SHIFT = 14;
/** From the box's left edge to the dot's touch area at the start of the track. */
const DOT_START = 85;

/** The first so many moves fix a pan's direction. */
const SAMPLES = 10;
/** In a longer video a pan counts seconds, not shares of the whole. */
const LONG_VIDEO_SECONDS = 1800;
/** A seek to the very end stops so many seconds before it. */
const END_MARGIN = 2;

const PAN_RING = 'rgba(255,255,255,0.5)';
const DOT_RING = 'rgba(255,255,255,0.3)';

export const trackLength = (isFull: boolean) => boxSize(isFull).width - 2 * TRACK_START;

/** What a drag shows. Only the bar and the tip render from it. */
interface DragDisplay {
  /** The played part's length, in place of the playback position. It stays until the video has followed. */
  length?: number;
  ring?: string;
  /** The target's time, while the tip shows. */
  tip?: string;
}

/** The two ways to seek: a pan across the box, and a drag of the bar's dot. */
export function createSeekDrag({ state, props, seek }: PlayerCore, controls: ControlsFade) {
  const display = observed<DragDisplay>({});
  let isUnderWay = false;
  /** The playback position, frozen while a drag is under way. */
  let position = 0;
  let pan: { start: Point; samples: Point[]; target?: number } | undefined;
  /** Where the finger lies inside the dot's touch area. */
  let grip: number | undefined;

  const track = () => trackLength(state.get().isFull);
  const lengthAt = (seconds: number) => (track() / state.get().duration) * seconds;

  function show(changes: DragDisplay) {
    isUnderWay = true;
    controls.stopAutoHide();
    display.set({ ...display.get(), ...changes });
  }

  /** Without a target nothing is sought, and the bar goes back to the playback position. */
  function end(target?: number) {
    if (target !== undefined) seek(target >= state.get().duration ? target - END_MARGIN : target);
    drop(target === undefined ? undefined : display.get().length);
    controls.activateAutoHide();
  }

  /** Forgets the drag. The played part keeps `length`, if given, until the video has followed. */
  function drop(length?: number) {
    display.set({ length });
    isUnderWay = false;
    pan = grip = undefined;
  }

  function movePan(point: Point) {
    if (!pan) return;
    if (pan.samples.length < SAMPLES) pan.samples.push(point);
    const { duration, isFull } = state.get();
    const distance = point.x - pan.start.x;
    if (!isHorizontal(pan.samples) || duration <= 0 || distance === 0) return;

    const offset = Math.min(distance / 2, track());
    const seconds = duration > LONG_VIDEO_SECONDS ? offset : (offset / boxSize(isFull).width) * duration;
    pan.target = getMaxdata(position + seconds, duration);
    show({ ring: PAN_RING, tip: formatSeconds(pan.target), length: lengthAt(pan.target) });
  }

  function startDot({ x }: Point) {
    const { duration, showOpenVip } = state.get();
    if (duration <= 0 || showOpenVip) return;
    // A fade that ran on would take the dot from under the finger, and its release would never be heard.
    controls.jump(true);
    grip = x - (TRACK_START + (display.get().length ?? lengthAt(position)) - DOT_SHIFT);
    const ring = props().dotBorderColor ?? DOT_RING;
    show({ ring, tip: formatSeconds(position), length: x - TRACK_START });
  }

  function moveDot({ x }: Point) {
    if (grip === undefined) return;
    const along = Math.min(x - grip - DOT_START, track());
    if (along <= 0) return;
    const tip = formatSeconds((along / track()) * state.get().duration);
    show({ tip, length: Math.min(x - TRACK_START, track()) });
  }

  function releaseDot() {
    if (grip === undefined) return;
    const ratio = Math.max(0, (display.get().length ?? 0) / track());
    end(state.get().duration * ratio);
  }

  return {
    display,
    isUnderWay: () => isUnderWay,
    position: () => position,
    startPan(start: Point) {
      controls.stopAutoHide();
      pan = { start, samples: [] };
      controls.showLockAndCont();
    },
    movePan,
    releasePan: () => end(pan?.target),
    startDot,
    moveDot,
    releaseDot,
    cancel: () => end(),
    drop,

    notePosition(seconds: number) {
      if (!isUnderWay) position = seconds;
    },

    /** The played part follows playback again. */
    letGo() {
      if (display.get().length !== undefined) display.set({ ...display.get(), length: undefined });
    },
  };
}

function isHorizontal(samples: readonly Point[]) {
  const [first] = samples;
  const last = samples[SAMPLES - 1];
  return !!first && !!last && Math.abs(last.y - first.y) <= Math.abs(last.x - first.x);
}
