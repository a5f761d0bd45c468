import type { Media } from '@/models/Media';
import type { Changes } from '@/models/record';

/** A picture or video of a composer: its `tempPath` alone at first, the fields of its `Media` once uploaded. */
export interface PickedMedia extends Changes<Media> {
  tempPath?: string;
  contentType?: string;
  /** The still picture of a video. */
  thumUrl?: string;
  /** Its upload has ended without a `url`. */
  failed?: true;
}

/** What a picker reports: always one of the two keys. `video` is null after its deletion. */
export interface MediaChange {
  images?: readonly PickedMedia[];
  video?: PickedMedia | null;
}

/** The items that are there, the video first. */
export const allMedia = ({ images = [], video }: MediaChange) => (video ? [video, ...images] : images);

/** The short form in which most operations take their `images`. */
export const mediaReferences = (items: readonly PickedMedia[]) =>
  items.map(({ id, contentType }) => ({ id, type: contentType }));
