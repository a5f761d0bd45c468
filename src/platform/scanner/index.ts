import { lazyView } from '../lazyView';
import { loadCode } from '../loadCode';

const loadCamera = () => loadCode(() => import('./camera'));

/**
 * Asks the member where the system still lets us; true when the camera may be used. A page that says itself how to
 * give a refused permission passes `explains: false`.
 */
export const requestCameraPermission = ({ explains = true } = {}): Promise<boolean> =>
  loadCamera()
    .then((camera) => camera.requestPermission(explains))
    .catch(() => false);

/** The text of the first QR code in a local picture; `undefined` when it holds none or cannot be read. */
export const readCodeInPicture = (file: string): Promise<string | undefined> =>
  loadCamera()
    .then((camera) => camera.readPicture(file))
    .catch(() => undefined);

/** The camera's picture, filling its parent. `onRead` hears a QR code again and again while it is in view. */
export const CodeScanner = lazyView(async () => (await loadCamera()).Viewfinder);

/** The back camera's picture, filling its parent. `onReady` hands over the means to take a photo. */
export const PhotoCamera = lazyView(async () => (await loadCamera()).PhotoViewfinder);

export type { ReadyCamera } from './camera';
