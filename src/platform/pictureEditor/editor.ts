import { ImageManipulator, type ImageManipulatorContext } from 'expo-image-manipulator';

import { fileAddress } from '../files/paths';
import { type CropArea, type PictureFile, planResize, type Resizing } from './sizes';

/** A photo's bitmap takes tens of megabytes, so it is released at once and not left to the garbage collector. */
async function save(context: ImageManipulatorContext): Promise<PictureFile> {
  const image = await context.renderAsync().finally(() => context.release());
  const { uri, width, height } = await image.saveAsync({ compress: 1 }).finally(() => image.release());
  return { uri, width, height };
}

export async function resize(file: string, resizing: Resizing) {
  const context = ImageManipulator.manipulate(fileAddress(file));
  const original = await context.renderAsync();
  const { turns, size } = planResize(original, resizing);
  original.release();
  // Scaling first spares the turn a second bitmap of the full size.
  if (turns) context.resize({ width: size.height, height: size.width }).rotate(90);
  else context.resize(size);
  return save(context);
}

export const crop = (file: string, area: CropArea) =>
  save(ImageManipulator.manipulate(fileAddress(file)).crop(area));
