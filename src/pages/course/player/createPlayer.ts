/*
 * Holds what one player does: play and pause, replay, window changes, taps and the preview limit.
 * Surface reports and the user's touches come in here, change the shared state and the animated
 * values, and the components that observe them draw the result. The state, the bars' fade and the
 * seek drag are parts that work on one core. Two values outlive single events: whether a pause was
 * asked for, and where to resume after a failure.
 */
import { Keyboard } from 'react-native';

import { phone } from '@/platform/phone';

import { createControlsFade } from './controlsFade';
import { createPlayerCore } from './playerState';
import { createSeekDrag } from './seekDrag';
import { formatSeconds } from './time';
import type { VideoHandle, VideoProps } from './types';

const DOUBLE_TAP_MS = 300;
/** Time for the seek to the beginning, before a replay starts. */
const REPLAY_MS = 300;
const PREVIEW_SECONDS = 5;

export type Player = ReturnType<typeof createPlayer>;

/** All that one player does, outside React, so that a progress report renders nothing. */
export function createPlayer(firstProps: VideoProps) {
  const core = createPlayerCore(firstProps);
  const { state, change, props, seek, played, buffered, timeText } = core;
  const controls = createControlsFade(core);
  const drag = createSeekDrag(core, controls);
  // The first tap can thus never be taken for the second of a double tap.
  let lastSingleTapAt = -Infinity;
  /** The pause was asked for, and so outlasts a change of address; one at the end or after a failure does not. */
  let isHeld = state.get().paused;
  /** Where a video that is loaded again after a failure goes on, in seconds. */
  let resumeAt = 0;
  let restart: ReturnType<typeof setTimeout> | undefined;

  function setPaused(paused: boolean) {
    // A restart still waiting would undo this call, for example a pause made within the 300 ms of
    // a replay.
    clearTimeout(restart);
    isHeld = paused;
    change({ paused });
  }

  function rePlay(plays = true, admRePlay = true) {
    const { stop, attempt } = state.get();
    change({ showEpisodes: false, admRePlay });
    // The attempt is part of the surface's key in Video, so raising it mounts a new surface, which
    // loads the address again.
    if (stop === 'failed') change({ stop: undefined, attempt: attempt + 1, duration: 0 });
    // Without an end to come back from, no seek is needed and the video simply plays on or stays
    // paused.
    if (stop !== 'ended') return setPaused(!plays);

    seek(0);
    clearTimeout(restart);
    restart = setTimeout(() => {
      change({ showConts: true, stop: undefined });
      setPaused(!plays);
    }, REPLAY_MS);
  }

  function reLoad() {
    setPaused(true);
    seek(0);
    // Playing is left to a later turn, so that the pause and the seek are made first.
    restart = setTimeout(() => {
      setPaused(false);
      controls.jump(true);
      change({ showLoading: true });
    });
  }

  function changeWindows(isFull: boolean) {
    change({ isFull, showConts: false });
    drag.drop();
    props().onWindowChange?.(isFull ? 'full' : 'small');
  }

  function togglePlay() {
    const { paused, showOpenVip } = state.get();
    // Once the preview limit is reached, neither the play button nor a double tap starts the video
    // again.
    if (showOpenVip) return;
    if (paused) rePlay(true, false);
    else setPaused(true);
  }

  /** `time` is the event's own, in milliseconds. */
  function tap(time: number) {
    if (props().hideKeyboard) Keyboard.dismiss();
    controls.stopAutoHide();
    // The second tap toggles and sets the opacity, which cuts short the fade begun by the first.
    // As it does not move lastSingleTapAt, a third tap within 300 ms of the first toggles back.
    if (!state.get().showOpenVip && time - lastSingleTapAt <= DOUBLE_TAP_MS) {
      togglePlay();
      controls.opacity.setValue(1);
      return;
    }
    lastSingleTapAt = time;
    if (state.get().showConts) controls.fastHideConts();
    else controls.showLockAndCont();
    controls.activateAutoHide();
  }

  function showPosition(position: number, bufferedPosition: number) {
    drag.notePosition(position);
    const text = formatSeconds(position);
    // The text changes once a second at most, however often progress is reported, and stands still
    // during a drag.
    if (!drag.isUnderWay() && text !== timeText.get()) {
      timeText.set(text);
      drag.letGo();
    }
    played.setValue(position);
    buffered.setValue(bufferedPosition);
  }

  function limitPreview(position: number) {
    const { VIPCONTS, noVipSecond } = props();
    // A missing or zero noVipSecond means 5 s. The check of showOpenVip makes the limit act once
    // and not on each later report.
    if (!VIPCONTS || position < (noVipSecond || PREVIEW_SECONDS) || state.get().showOpenVip) return;
    setPaused(true);
    change({ showOpenVip: true, showConts: false });
    if (state.get().isFull) changeWindows(false);
  }

  /** The listeners of the `Surface`. */
  const reports = {
    onProgress(currentTime: number, seekableDuration: number, playableDuration: number) {
      props().onProgress?.({ currentTime, playableDuration, seekableDuration });
      showPosition(currentTime, playableDuration);
      limitPreview(currentTime);
      if (phone.isIos) change({ showLoading: false });
    },
    onLoad(duration: number) {
      props().onLoad?.({ duration });
      change({ duration, showEpisodes: false, admRePlay: false });
      controls.jump(false);
      if (resumeAt > 0) seek(resumeAt);
    },
    onFirstFrame() {
      change({ hasPicture: true });
      props().onReadyForDisplay?.();
    },
    onBuffer(isBuffering: boolean) {
      props().onBuffer?.({ isBuffering });
      // On iOS the flag is not looked at: a buffering event while playing shows the box, and the
      // next progress report hides it.
      change({ showLoading: phone.isIos ? !state.get().paused : isBuffering });
    },
    onSeek(currentTime: number) {
      if (state.get().stop === 'ended') change({ stop: undefined });
      props().onSeek?.({ currentTime });
    },
    // isHeld stays as it was, since nobody asked for this pause; the next video will not wait
    // because of it.
    onInterrupt: () => change({ paused: true }),
    onEnd() {
      // Read before the state changes below. A repeated report then finds the video paused and
      // does not call the page again; a looping video is not paused here, so its page hears of
      // each end.
      const wasPaused = state.get().paused;
      if (!props().repeat) {
        controls.stopAutoHide();
        controls.jump(true);
        change({ paused: true, stop: 'ended', showLoading: false });
      }
      if (!wasPaused) props().onEnd?.();
    },
    onFailure() {
      props().onError?.();
      // A position of 0 keeps the former value, so a new attempt that fails at the very beginning
      // does not lose the place.
      resumeAt = drag.position() || resumeAt;
      change({ paused: true, stop: 'failed', showLoading: false });
    },
  };

  const handle: VideoHandle = {
    setPaused,
    rePlay,
    reLoad,
    changeWindows,
    changeAllBox: () => changeWindows(true),
    changeSmallBox: () => changeWindows(false),
  };

  return {
    ...core,
    controls,
    drag,
    reports,
    handle,
    tap,
    togglePlay,

    /** For a new address: nothing of the former video stays but a pause that was asked for. */
    forgetVideo() {
      // A replay still waiting for the old video would otherwise start the new one.
      clearTimeout(restart);
      change({ paused: isHeld, stop: undefined, duration: 0, hasPicture: false, showLoading: false });
      resumeAt = 0;
      drag.drop();
      showPosition(0, 0);
    },

    stopTimers() {
      clearTimeout(restart);
      controls.stop();
    },
  };
}
