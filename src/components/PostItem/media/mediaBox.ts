import type { Media } from '@/models/Media';

import { FULL_WIDTH, MARGIN } from './units';

export const LONGER_SIDE = 476;
const NARROWEST = 200;
const LONG_IMAGE_WIDTH = 380;

/** Width by height. A picture of unknown size counts as square, a video as 16:9. */
export function aspectOf({ width, height, isVideo }: Media) {
  if (width > 0 && height > 0) return width / height;
  return isVideo ? 16 / 9 : 1;
}

/** The size of a post's only picture or video, in the blocks' units. */
export function mediaBox(media: Media): { width: number; height: number; isLong?: boolean } {
  const aspect = aspectOf(media);
  const asWideAs = (width: number) => ({ width, height: width / aspect });

  if (media.isVideo) {
    return aspect > 1
      ? asWideAs(FULL_WIDTH - 2 * MARGIN)
      : { width: LONGER_SIDE * aspect, height: LONGER_SIDE };
  }
  if (aspect > 1) return asWideAs(LONGER_SIDE);
  const width = Math.floor(LONGER_SIDE * aspect);
  return width < NARROWEST
    ? { width: LONG_IMAGE_WIDTH, height: LONGER_SIDE, isLong: true }
    : { width, height: LONGER_SIDE };
}
