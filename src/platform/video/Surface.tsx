import { useEventListener } from 'expo';
import { useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';

import { useForeground } from '../foreground';
import { phone } from '../phone';
import { guardFromSignals } from '../sound';
import type { SurfaceProps } from './Surface.types';

const PROGRESS_EVERY_SECONDS = 0.25;
/** A video that is ready and stands still for so long was paused by the system, not by a seek or a slow network. */
const INTERRUPTED_MS = 2000;

function seekTo(player: VideoPlayer, seconds: number) {
  player.currentTime = seconds;
}

/** The library has no event for a pause that the system made. */
function useInterruption(
  player: VideoPlayer,
  { paused, onInterrupt }: Pick<SurfaceProps, 'paused' | 'onInterrupt'>,
) {
  const isWatched = !paused && !!onInterrupt;
  const report = useEffectEvent(() => {
    if (!player.playing && player.status === 'readyToPlay') onInterrupt?.();
  });

  useEffect(() => {
    if (!isWatched) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    function waitAnew() {
      clearTimeout(timer);
      timer = setTimeout(report, INTERRUPTED_MS);
    }
    const listeners = [
      player.addListener('playingChange', waitAnew),
      player.addListener('statusChange', waitAnew),
    ];
    return () => {
      clearTimeout(timer);
      for (const listener of listeners) listener.remove();
    };
  }, [player, isWatched]);
}

export function Surface({ ref, ...props }: SurfaceProps) {
  const { uri, controls, loop, paused, fit, onPlay, onFirstFrame, onProgress, onFailure } = props;
  const { onLoad, onBuffer, onSeek, onEnd } = props;
  const player = useVideoPlayer(uri, (created) => {
    created.loop = loop;
    created.timeUpdateEventInterval = PROGRESS_EVERY_SECONDS;
    if (!paused) created.play();
  });

  useEffect(() => {
    if (paused) player.pause();
    else if (!controls) player.play();
  }, [player, paused, controls]);

  // The system stops a video when the app is left, as for a share, and never starts it again.
  useForeground({ onReturn: () => !paused && !controls && player.play() });
  useInterruption(player, props);
  // Android's videos hear no change of the mode, and a signal in another one than its own would pause them.
  useEffect(() => (phone.isIos ? guardFromSignals(() => player.playing) : undefined), [player]);

  // The library reports no finished seek, but both phones report the time after one, also while paused.
  const isSeeking = useRef(false);
  useImperativeHandle(ref, () => ({
    seek(seconds) {
      isSeeking.current = true;
      seekTo(player, seconds);
    },
  }));

  // Which of the library's events first knows the duration differs between the phones.
  const hasLoaded = useRef(false);
  function reportLoad() {
    if (hasLoaded.current || !(player.duration > 0)) return;
    hasLoaded.current = true;
    onLoad?.(player.duration);
  }

  useEventListener(player, 'sourceLoad', reportLoad);
  useEventListener(player, 'playingChange', ({ isPlaying }) => {
    if (isPlaying) onPlay?.();
  });
  useEventListener(player, 'timeUpdate', ({ currentTime, bufferedPosition }) => {
    reportLoad();
    if (isSeeking.current) onSeek?.(currentTime);
    isSeeking.current = false;
    if (player.duration > 0) onProgress?.(currentTime, player.duration, Math.max(0, bufferedPosition));
  });
  useEventListener(player, 'statusChange', ({ status, oldStatus }) => {
    if (status === 'readyToPlay') reportLoad();
    if (status === 'loading' || oldStatus === 'loading') onBuffer?.(status === 'loading');
    if (status === 'error') onFailure();
  });
  useEventListener(player, 'playToEnd', () => onEnd?.());

  return (
    <VideoView
      player={player}
      style={StyleSheet.absoluteFill}
      nativeControls={controls}
      contentFit={fit}
      // The iPhone would put its button for copying text on a paused slide, where it takes no touches.
      allowsVideoFrameAnalysis={controls}
      // Android's default surface neither scrolls smoothly with a list nor lets views lie above it.
      surfaceType="textureView"
      onFirstFrameRender={onFirstFrame}
    />
  );
}
