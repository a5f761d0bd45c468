import type { World } from './world';

/** A picture, video or sound, under the server's own keys: it goes into an answer as it is. */
export type Media = {
  id: number;
  /** The content type. */
  type: string;
  url: string;
  width?: number;
  height?: number;
  thumb_url?: string;
  /** In seconds. */
  duration?: number;
};

const STORAGE = '/storage/';

export const addressOfKey = (key: string) => STORAGE + key;

export const keyOfMedia = (media: Media) => media.url.slice(STORAGE.length);

/** The media with these ids, in their order, without the unknown ones. */
export const findMedia = (world: World, ids: number[]) => ids.flatMap((id) => world.media.get(id) ?? []);

/** The address of a picture whose QR code holds this text. */
export const qrAddress = (text: string) => addressOfKey(`qr/${Buffer.from(text).toString('hex')}.svg`);
