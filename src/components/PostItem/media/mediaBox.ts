import type { Media } from '@/models/Media';

import { FULL_WIDTH, MARGIN } from './units';

export const LONGER_SIDE = 476;
const FULL_INSET = 50;
const NARROWEST = 200;
const LONG_IMAGE_WIDTH = 380;

/** Width by height. A picture of unknown size counts as square, a video as 16:9. */
export function aspectOf({ width, height, isVideo }: Media) {
  if (width > 0 && height > 0) return width / height;
  return isVideo ? 16 / 9 : 1;
}

export interface BoxOptions {
  /** A video at nearly the whole width. */
  isFullScreen?: boolean;
  /** A picture at nearly the whole width, and not as a thumbnail. */
  isFullImage?: boolean;
  /** The width of the area, margins included. */
  width?: number;
  marginH?: number;
}

/** The size of a post's only picture or video, in the blocks' units. */
export function mediaBox(
  media: Media,
  { isFullScreen, isFullImage, width: area = FULL_WIDTH, marginH = MARGIN }: BoxOptions,
): { width: number; height: number; isLong?: boolean } {
  const aspect = aspectOf(media);
  const asWideAs = (width: number, shape = aspect) => ({ width, height: width / shape });

  if (media.isVideo) {
    if (isFullScreen) return asWideAs(area - FULL_INSET, 4 / 3);
    return aspect > 1 ? asWideAs(area - 2 * marginH) : { width: LONGER_SIDE * aspect, height: LONGER_SIDE };
  }
  if (isFullImage) return asWideAs(area - FULL_INSET);
  if (aspect > 1) return asWideAs(LONGER_SIDE);
  const width = Math.floor(LONGER_SIDE * aspect);
  return width < NARROWEST
    ? { width: LONG_IMAGE_WIDTH, height: LONGER_SIDE, isLong: true }
    : { width, height: LONGER_SIDE };
}
