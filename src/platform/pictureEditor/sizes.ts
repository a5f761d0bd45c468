import type { PictureSize } from '../Image';

export interface PictureFile extends PictureSize {
  uri: string;
}

/** A rectangle of a picture, in its pixels. */
export interface CropArea extends PictureSize {
  originX: number;
  originY: number;
}

export interface Resizing {
  /** The copy is as large as fits into this, which may enlarge it. */
  within: PictureSize;
  /** Turns a picture that is wider than high a quarter clockwise first. */
  asPortrait: boolean;
}

/** The largest size with the proportions of `size` that fits into `room`. */
export function fitInto(size: PictureSize, room: PictureSize): PictureSize {
  const scale = Math.min(room.width / size.width, room.height / size.height);
  return { width: size.width * scale, height: size.height * scale };
}

/** Whether the copy is turned, and its size in whole pixels after the turn. */
export function planResize({ width, height }: PictureSize, { within, asPortrait }: Resizing) {
  const turns = asPortrait && width > height;
  const fitted = fitInto(turns ? { width: height, height: width } : { width, height }, within);
  return { turns, size: { width: Math.round(fitted.width), height: Math.round(fitted.height) } };
}
