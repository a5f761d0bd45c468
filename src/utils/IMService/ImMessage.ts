import { compareDate, compareDateSize, weekdayOf } from '@/base/dayLabel';
import { readTime } from '@/base/time';
import { record } from '@/models/record';

export const sendStatus = { sending: 1, sent: 2, failed: 3 } as const;
export const elemType = { text: 1, image: 3 } as const;
const imageSize = { origin: 1, thumb: 2, large: 4 } as const;

/** Messages further apart than this have a time line between them. */
const PAUSE_MS = 300_000;

export class ImTextElem extends record((from) => ({ text: from.text('text') })) {
  static parseJson = (json: unknown) => new ImTextElem(json);
}

/** One size of a picture. */
export class ImImage extends record((from) => ({
  uuid: from.text('uuid'),
  type: from.count('type') || imageSize.origin,
  size: from.number('size'),
  width: from.number('width'),
  height: from.number('height'),
  url: from.text('url'),
})) {
  static parseJson = (json: unknown) => new ImImage(json);
}

export class ImImageElem extends record((from) => {
  const sizes = from.list('imageList', ImImage.parseJson);
  const ofSize = (type: number) => sizes.find((image) => image.type === type);
  return {
    /** The local file, while the picture is being sent. */
    path: from.text('path'),
    originImage: ofSize(imageSize.origin),
    thumbImage: ofSize(imageSize.thumb),
    largeImage: ofSize(imageSize.large),
  };
}) {
  static parseJson = (json: unknown) => new ImImageElem(json);
}

export class ImMessage extends record((from) => ({
  msgID: from.text('msgID'),
  /** As the host writes it: "2024/06/12 15:04". */
  timestamp: from.text('timestamp'),
  date: readTime(from.text('timestamp')),
  sender: from.text('sender'),
  nickName: from.text('nickName'),
  faceURL: from.text('faceURL'),
  /** The peer, whoever wrote. */
  userID: from.text('userID'),
  seq: from.number('seq'),
  random: from.number('random'),
  isSelf: from.flag('isSelf'),
  isRead: from.flag('isRead'),
  isPeerRead: from.flag('isPeerRead'),
  /** See `sendStatus`. */
  status: from.count('status'),
  /** See `elemType`; the chat service has more kinds than the app can show. */
  elemType: from.count('elemType'),
  textElem: ImTextElem.parseJson(from.raw('textElem')),
  imageElem: ImImageElem.parseJson(from.raw('imageElem')),
})) {
  static parseJson = (json: unknown) => new ImMessage(json);

  /** "15:04", "昨天15:04", "周日", "03-04". `withTime` adds the time of day to a weekday. */
  renderTime(withTime = false) {
    if (!this.date) return '';
    const now = new Date();
    const [day = '', time = ''] = this.timestamp.split(' ');
    const label = compareDate(this.date, now);
    if (label === '今天') return time;
    if (label === '一周内') return this.getDate() + (withTime ? time : '');
    if (label) return label + time;
    return day.replaceAll('/', '-').replace(`${now.getFullYear()}-`, '');
  }

  /** The weekday. */
  getDate() {
    return this.date ? weekdayOf(this.date) : '';
  }

  /** Whether a time line stands above this message. */
  isRenderTime(previous: ImMessage | undefined) {
    if (!previous) return true;
    if (!previous.date || !this.date) return false;
    return Math.abs(compareDateSize(previous.date, this.date)) > PAUSE_MS;
  }
}
