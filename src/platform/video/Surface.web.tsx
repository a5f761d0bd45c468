/*
 * Plays a video in the browser's own element and turns its media events into the callbacks of the
 * props. One effect sets the address and another plays or pauses, so a change of `paused` does not
 * load the video anew. The ref offers seeking alone.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react';

import type { SurfaceProps } from './Surface.types';

/** A browser allows no sound before the first tap on the page: then the video runs without. */
function play(video: HTMLVideoElement) {
  video.play().catch((refusal: unknown) => {
    // The video is muted before the second try, so a second refusal ends here. A pause that
    // interrupts the start rejects with `AbortError` and must not mute.
    if (video.muted || !(refusal instanceof DOMException) || refusal.name !== 'NotAllowedError') return;
    video.muted = true;
    play(video);
  });
}

const bufferedUntil = ({ buffered }: HTMLVideoElement) =>
  buffered.length > 0 ? buffered.end(buffered.length - 1) : 0;

export function Surface({ ref, ...props }: SurfaceProps) {
  const { uri, controls, loop, paused, fit, onPlay, onFirstFrame, onProgress, onFailure } = props;
  const { onLoad, onBuffer, onSeek, onEnd, onInterrupt } = props;
  const element = useRef<HTMLVideoElement>(null);
  // The first `paused` decides about autoplay; later changes reach the element through the effect
  // below.
  const [autoPlay] = useState(!paused);

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      if (element.current) element.current.currentTime = seconds;
    },
  }));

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
      onPause={({ currentTarget: video }) => {
        // The element also fires `pause` at its end and when the effect above has paused it.
        // Neither is an interruption.
        if (!paused && video.paused && !video.ended) onInterrupt?.();
      }}
      onLoadedData={onFirstFrame}
      onLoadedMetadata={({ currentTarget: { duration } }) => {
        // An unknown length is NaN and that of an endless stream Infinity; neither is told.
        if (duration > 0 && Number.isFinite(duration)) onLoad?.(duration);
      }}
      onTimeUpdate={({ currentTarget: video }) => {
        if (video.duration > 0) onProgress?.(video.currentTime, video.duration, bufferedUntil(video));
      }}
      onWaiting={() => onBuffer?.(true)}
      onCanPlay={() => onBuffer?.(false)}
      onSeeked={({ currentTarget }) => onSeek?.(currentTarget.currentTime)}
      onEnded={onEnd}
      onError={onFailure}
    />
  );
}
