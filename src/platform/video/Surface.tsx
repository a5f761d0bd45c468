import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { useForeground } from '../foreground';
import type { SurfaceProps } from './Surface.types';

const PROGRESS_EVERY_SECONDS = 0.25;

export function Surface(props: SurfaceProps) {
  const { uri, controls, loop, paused, fit, onPlay, onFirstFrame, onProgress, onFailure } = props;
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

  useEventListener(player, 'playingChange', ({ isPlaying }) => {
    if (isPlaying) onPlay();
  });
  useEventListener(player, 'timeUpdate', ({ currentTime }) => {
    if (player.duration > 0) onProgress?.(currentTime, player.duration);
  });
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onFailure();
  });

  return (
    <VideoView
      player={player}
      style={StyleSheet.absoluteFill}
      nativeControls={controls}
      contentFit={fit}
      // Android's default surface neither scrolls smoothly with a list nor lets views lie above it.
      surfaceType="textureView"
      onFirstFrameRender={onFirstFrame}
    />
  );
}
