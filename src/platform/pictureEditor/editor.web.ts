import { loadBlob } from '../files/browserDisk';
import type * as OnPhone from './editor';
import { paintFile } from './paint.web';
import { planResize } from './sizes';

const decode = async (file: string) => createImageBitmap(await loadBlob(file));

export const resize: typeof OnPhone.resize = async (file, resizing) => {
  const picture = await decode(file);
  const { turns, size } = planResize(picture, resizing);
  return paintFile(size, (context) => {
    if (!turns) return context.drawImage(picture, 0, 0, size.width, size.height);
    context.rotate(Math.PI / 2);
    context.drawImage(picture, 0, -size.width, size.height, size.width);
  });
};

export const crop: typeof OnPhone.crop = async (file, area) => {
  const picture = await decode(file);
  return paintFile(area, (context) => context.drawImage(picture, -area.originX, -area.originY));
};
