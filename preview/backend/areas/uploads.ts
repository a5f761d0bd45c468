import { refuse, type Handlers } from '../frame/handlers';
import { pdf, pictures } from '../seed/media';
import { fileResponse, findFile } from '../storage/files';
import { measure } from '../storage/measure';
import { UPLOAD_TOKEN } from '../storage/storage';
import { addressOfKey, keyOfMedia, type Media } from '../world/media';
import type { World } from '../world/world';

const storedFile = (world: World, key: string) => findFile(world, key) ?? refuse('文件不存在');

function register(world: World, key: string) {
  const { type, bytes } = storedFile(world, key);
  const media: Media = { id: world.nextId(), type, url: addressOfKey(key), ...measure(bytes) };
  if (type.startsWith('video/')) media.thumb_url = pictures.slide.url;
  world.media.set(media.id, media);
  return media;
}

export const uploads: Handlers = {
  'POST /upload-token': () => ({ token: UPLOAD_TOKEN }),

  'POST /upload-key': ({ input, world }) => ({
    data: input.list('keys').map((key) => register(world, String(key))),
  }),

  'GET /api/generate-pdf': ({ world }) => fileResponse(storedFile(world, keyOfMedia(pdf))),
};
