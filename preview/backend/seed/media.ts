import { addressOfKey, type Media } from '../world/media';

const seeded: Media[] = [];

function stored(key: string, type: string, fields: Partial<Media>): Media {
  const media = { id: 9001 + seeded.length, type, url: addressOfKey(key), ...fields };
  seeded.push(media);
  return media;
}

const drawing = (name: string, width: number, height: number) =>
  stored(`${name}.svg`, 'image/svg+xml', { width, height });

const avatar = (name: string) => drawing(`avatar-${name}`, 192, 192);

export const avatars = {
  bird: avatar('bird'),
  cat: avatar('cat'),
  cup: avatar('cup'),
  hills: avatar('hills'),
  leaf: avatar('leaf'),
  moon: avatar('moon'),
  none: avatar('none'),
  orange: avatar('orange'),
  peak: avatar('peak'),
  sea: avatar('sea'),
  tulip: avatar('tulip'),
  whale: avatar('whale'),
  window: avatar('window'),
};

export const seedMedia = () => seeded;
