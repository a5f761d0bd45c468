import findCode from 'jsqr';
import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react';

import { loadBlob } from '../files/browserDisk';
import type * as OnPhone from './camera';

const LOOK_EVERY_MS = 250;
/** In a larger picture the reader takes seconds and finds less. */
const LONGEST_SIDE = 1600;

const openCamera = () => navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
const closeCamera = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop());

function codeIn(picture: CanvasImageSource, fullWidth: number, fullHeight: number) {
  const scale = Math.min(1, LONGEST_SIDE / Math.max(fullWidth, fullHeight));
  const [width, height] = [Math.round(fullWidth * scale), Math.round(fullHeight * scale)];
  const context = new OffscreenCanvas(width, height).getContext('2d');
  if (!context) return undefined;
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0, width, height);
  return findCode(context.getImageData(0, 0, width, height).data, width, height)?.data;
}

/** Only a refusal counts: on a computer without a camera, codes can still be read from pictures. */
export const requestPermission: typeof OnPhone.requestPermission = async () => {
  try {
    closeCamera(await openCamera());
    return true;
  } catch (failure) {
    return !(failure instanceof DOMException && failure.name === 'NotAllowedError');
  }
};

export const readPicture: typeof OnPhone.readPicture = async (file) => {
  const picture = new Image();
  picture.src = URL.createObjectURL(await loadBlob(file));
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src));
  return codeIn(picture, picture.naturalWidth, picture.naturalHeight);
};

function watch(video: HTMLVideoElement, onRead: (text: string) => void) {
  const camera = Promise.resolve()
    .then(openCamera)
    .then((stream) => (video.srcObject = stream))
    .catch(() => undefined);
  const timer = setInterval(() => {
    const text = video.videoWidth > 0 && codeIn(video, video.videoWidth, video.videoHeight);
    if (text) onRead(text);
  }, LOOK_EVERY_MS);

  return () => {
    clearInterval(timer);
    void camera.then((stream) => stream && closeCamera(stream));
  };
}

export function Viewfinder({ onRead }: ComponentProps<typeof OnPhone.Viewfinder>) {
  const video = useRef<HTMLVideoElement>(null);
  const tell = useEffectEvent(onRead);
  useEffect(() => (video.current ? watch(video.current, (text) => tell(text)) : undefined), []);

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
}
