import { formatNumber } from './number';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** From this age on a time is shown as a date. */
const DATED_AFTER = 4 * DAY;

const SERVER_TIME = /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[ T](\d\d?):(\d\d?)(?::(\d\d?))?)?/;

/** Reads the server's "2021-03-04 08:05:09" as local time. By hand, since the engines disagree on such texts. */
export function readTime(text: string): Date | undefined {
  const parts = SERVER_TIME.exec(text);
  if (!parts) return undefined;
  const part = (index: number) => Number(parts[index] ?? 0);
  // "0000-00-00 00:00:00" is how a database says that there is no time.
  if (part(2) === 0) return undefined;
  return new Date(part(1), part(2) - 1, part(3), part(4), part(5), part(6));
}

/** The phone's clock may lag behind the server's, so a time just ahead counts as just past. */
const ageOf = (time: Date, now: Date) => Math.abs(now.getTime() - time.getTime());

function agoText(age: number) {
  if (age >= DAY) return `${Math.floor(age / DAY)}天前`;
  if (age >= HOUR) return `${Math.floor(age / HOUR)}小时前`;
  if (age >= MINUTE) return `${Math.floor(age / MINUTE)}分钟前`;
  return `${Math.floor(age / 1000)}秒前`;
}

/** How long ago a recent time was; `dateText` words an older one. */
function timeText(text: string, now: Date, dateText: (time: Date, ofEarlierYear: boolean) => string) {
  const time = readTime(text);
  if (!time) return '';
  const age = ageOf(time, now);
  return age < DATED_AFTER ? agoText(age) : dateText(time, time.getFullYear() < now.getFullYear());
}

const monthAndDay = (time: Date, between: string) =>
  formatNumber(time.getMonth() + 1) + between + formatNumber(time.getDate());

/** When a post or comment was written: "5分钟前", "03月04日", "2020年12月28日". */
export const relativeTime = (text: string, now = new Date()) =>
  timeText(text, now, (time, ofEarlierYear) => {
    const year = ofEarlierYear ? `${time.getFullYear()}年` : '';
    return `${year}${monthAndDay(time, '月')}日`;
  });

/** When a reply in a case's discussion was written: "5分钟前", "03-05 9:07", "2020-12-28 21:40". */
export const formatDiscussTime = (text: string, now = new Date()) =>
  timeText(text, now, (time, ofEarlierYear) => {
    const year = ofEarlierYear ? `${time.getFullYear()}-` : '';
    return `${year}${monthAndDay(time, '-')} ${time.getHours()}:${formatNumber(time.getMinutes())}`;
  });

/** When a notice came: "5分钟前", "03-04", and "2020-3-4" for an earlier year's that is over 30 days old. */
export const noticeTime = (text: string, now = new Date()) =>
  timeText(text, now, (time, ofEarlierYear) =>
    ofEarlierYear && ageOf(time, now) >= 31 * DAY ? plainDate(time) : monthAndDay(time, '-'),
  );

/** Without leading zeros: "2020-3-4". */
export const plainDate = (time: Date) => [time.getFullYear(), time.getMonth() + 1, time.getDate()].join('-');

/** A duration as a player shows it: "01:05", "1:00:00". */
export function clockText(seconds: number) {
  const whole = Math.floor(seconds);
  const hours = Math.floor(whole / 3600);
  const rest = `${formatNumber(Math.floor(whole / 60) % 60)}:${formatNumber(whole % 60)}`;
  return hours > 0 ? `${hours}:${rest}` : rest;
}
