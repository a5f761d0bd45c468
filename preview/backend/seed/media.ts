/*
 * Registers the seeded files while the module loads. Each helper ends in `stored`, which numbers
 * the record, adds it to one shared list and returns the same object, so an exported picture and
 * its place in that list are one record. Other seeds use the named exports, and `seedMedia` hands
 * out the whole list.
 */
import { addressOfKey, type Media } from '../world/media';

/**
 * Its length supplies the next id, so the order of the declarations below is part of the data. The
 * thirteen avatars take 9001 to 9013 and `chestCt` gets 9014; a new avatar would move every later
 * id by one.
 */
const seeded: Media[] = [];

/** The key is the name of a file in ../files. */
function stored(key: string, type: string, fields: Partial<Media> = {}): Media {
  // `fields` is spread last and would override id, type or address if it named them.
  const media = { id: 9001 + seeded.length, type, url: addressOfKey(key), ...fields };
  seeded.push(media);
  return media;
}

const picture = (name: string, width = 1200, height = 900) =>
  stored(`${name}.jpg`, 'image/jpeg', { width, height });

const avatar = (name: string) => picture(`avatar-${name}`, 192, 192);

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

/** The storage service cannot scale this one: only its bare address loads. */
export const UNSCALABLE_KEY = 'pressure-unscalable.jpg';

/**
 * `sizeless` shares its file with `hospital` but has its own id and no width or height. An address
 * therefore does not identify a record.
 */
export const pictures = {
  chestCt: picture('chest-ct'),
  dawn: picture('dawn'),
  desk: picture('desk'),
  ecg: picture('ecg'),
  headCt: picture('head-ct'),
  hospital: picture('hospital'),
  notes: picture('notes'),
  pressure: picture('pressure'),
  suture: picture('suture'),
  ultrasound: picture('ultrasound'),
  xray: picture('xray'),
  banner: picture('banner', 1400, 360),
  long: picture('long', 1000, 3000),
  practice: picture('practice', 720, 1280),
  slide: picture('slide', 1280, 720),
  wide: picture('wide', 4000, 1000),
  sizeless: stored('hospital.jpg', 'image/jpeg'),
  failingThumbnail: stored(UNSCALABLE_KEY, 'image/jpeg', { width: 1200, height: 900 }),
};

/**
 * Takes the poster's address, so the picture has to be stored before the video.
 */
const video = (key: string, poster: Media, width: number, height: number, duration: number) =>
  stored(key, 'video/mp4', { thumb_url: poster.url, width, height, duration });

export const videos = {
  lesson: video('lesson.mp4', pictures.slide, 320, 180, 20),
  secondLesson: video('lesson2.mp4', pictures.slide, 480, 270, 30),
  upright: video('practice.mp4', pictures.practice, 360, 640, 6),
};

export const sound = stored('chime.mp3', 'audio/mpeg', { duration: 2 });

export const pdf = stored('guide.pdf', 'application/pdf');

const certificate = (kind: string) =>
  stored(`certificate-${kind}.svg`, 'image/svg+xml', { width: 1200, height: 840 });

export const certificates = { title: certificate('title'), badge: certificate('badge') };

const poster = (name: string) => stored(`poster-${name}.svg`, 'image/svg+xml', { width: 750, height: 2000 });

export const posters = { cases: poster('cases'), night: poster('night') };

/**
 * Returns the list itself, not a copy: a change by the caller would reach later callers too.
 */
export const seedMedia = () => seeded;
