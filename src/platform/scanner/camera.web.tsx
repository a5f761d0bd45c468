import findCode from 'jsqr';
import { type ComponentProps, type RefObject, useEffect, useEffectEvent, useRef } from 'react';

import { loadBlob } from '../files/browserDisk';
import { paintFile } from '../pictureEditor/paint.web';
import { fitInto } from '../pictureEditor/sizes';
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

/** Shows the camera in `video` until the returned function is called. */
function film(video: HTMLVideoElement) {
  const camera = Promise.resolve()
    .then(openCamera)
    .then((stream) => (video.srcObject = stream))
    .catch(() => undefined);
  return () => void camera.then((stream) => stream && closeCamera(stream));
}

function CameraVideo({
  ref,
  ...props
}: ComponentProps<'video'> & { ref: RefObject<HTMLVideoElement | null> }) {
  useEffect(() => (ref.current ? film(ref.current) : undefined), [ref]);
  return (
    <video
      {...props}
      ref={ref}
      autoPlay
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
}

export function Viewfinder({ onRead }: ComponentProps<typeof OnPhone.Viewfinder>) {
  const view = useRef<HTMLVideoElement>(null);
  const look = useEffectEvent(() => {
    const video = view.current;
    const text = video?.videoWidth && codeIn(video, video.videoWidth, video.videoHeight);
    if (text) onRead(text);
  });
  useEffect(() => {
    const timer = setInterval(() => look(), LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, []);

  return <CameraVideo ref={view} />;
}

/** Takes the part of the film that is in view. */
async function takePicture(video: HTMLVideoElement) {
  const whole = { width: video.videoWidth, height: video.videoHeight };
  const inView = fitInto(video.getBoundingClientRect(), whole);
  const { uri } = await paintFile(inView, (context) =>
    context.drawImage(video, (inView.width - whole.width) / 2, (inView.height - whole.height) / 2),
  );
  return uri;
}

export function PhotoViewfinder({ onReady }: ComponentProps<typeof OnPhone.PhotoViewfinder>) {
  const view = useRef<HTMLVideoElement>(null);
  return (
    <CameraVideo
      ref={view}
      onPlaying={({ currentTarget }) => onReady({ takePicture: () => takePicture(currentTarget) })}
    />
  );
}
