import { keepTemporaryBlob } from '../files/browserDisk';
import type { PictureSize } from '../Image';
import type { PictureFile } from './sizes';

/** Saves what `paint` draws as a JPEG file. */
export async function paintFile(
  size: PictureSize,
  paint: (context: OffscreenCanvasRenderingContext2D) => void,
): Promise<PictureFile> {
  const canvas = new OffscreenCanvas(size.width, size.height);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser gave no canvas');
  paint(context);
  const blob = await canvas.convertToBlob({ type: 'image/jpeg', quality: 1 });
  return { uri: await keepTemporaryBlob('picture.jpg', blob), width: canvas.width, height: canvas.height };
}
