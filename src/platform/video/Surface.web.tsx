import { useEffect, useRef, useState } from 'react';

import type { SurfaceProps } from './Surface.types';

/** A browser allows no sound before the first tap on the page: then the video runs without. */
function play(video: HTMLVideoElement) {
  video.play().catch((refusal: unknown) => {
    if (video.muted || !(refusal instanceof DOMException) || refusal.name !== 'NotAllowedError') return;
    video.muted = true;
    play(video);
  });
}

export function Surface(props: SurfaceProps) {
  const { uri, controls, loop, paused, fit, onPlay, onFirstFrame, onProgress, onFailure } = props;
  const element = useRef<HTMLVideoElement>(null);
  const [autoPlay] = useState(!paused);

  // As a property it would load before React shows the element, and an early picture or failure would go unheard.
  useEffect(() => {
    element.current?.setAttribute('src', uri);
  }, [uri]);

  useEffect(() => {
    if (!element.current) return;
    if (paused) element.current.pause();
    else if (!controls) play(element.current);
  }, [paused, controls]);

  return (
    <video
      ref={element}
      autoPlay={autoPlay}
      controls={controls}
      loop={loop}
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: fit }}
      onPlay={onPlay}
      onLoadedData={onFirstFrame}
      onTimeUpdate={({ currentTarget: { currentTime, duration } }) => {
        if (duration > 0) onProgress?.(currentTime, duration);
      }}
      onError={onFailure}
    />
  );
}
