import { isRecord } from '@/base/fields';
import { clockText } from '@/base/time';

import { record } from './record';

/** One picture, video or sound. A missing one has an empty `url`. */
export class Media extends record((from) => {
  const type = from.text('type');
  const thumbUrl = from.text('thumb_url');
  const duration = Math.max(0, from.number('duration'));
  return {
    id: from.id('id'),
    type,
    url: from.text('url'),
    width: from.number('width'),
    height: from.number('height'),
    /** The still picture of a video. */
    thumbUrl,
    isVideo: thumbUrl !== '' && type.includes('video'),
    /** In seconds. */
    duration,
    /** The duration as "01:05"; empty without one. */
    time: duration ? clockText(duration) : '',
    content: duration ? from.text('content') : '',
    cover: duration ? from.text('cover') : '',
    /** Only the sound of an audio post has one. */
    message: '',
  };
}) {
  static parseJson = (json: unknown): Media => (isRecord(json) ? new Media(json) : noMedia);

  toJson() {
    const { id, type, url, width, height, thumbUrl } = this;
    return { id, type, url, width, height, thumb_url: thumbUrl };
  }
}

/** Most places for a picture are empty, and all of those share this one. */
const noMedia = new Media();

export const picturesOf = (medias: readonly Media[]) => medias.filter(({ isVideo }) => !isVideo);
