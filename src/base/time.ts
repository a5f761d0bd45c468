const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** From this age on a time is shown as a date. */
const DATED_AFTER = 4 * DAY;

const SERVER_TIME = /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[ T](\d\d?):(\d\d?)(?::(\d\d?))?)?/;

export const twoDigits = (value: number) => (value < 10 ? `0${value}` : String(value));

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

/** When a post or comment was written: "5分钟前", "03月04日", "2020年12月28日". */
export function relativeTime(text: string, now = new Date()) {
  const time = readTime(text);
  if (!time) return '';
  const age = ageOf(time, now);
  if (age < DATED_AFTER) return agoText(age);
  const year = time.getFullYear() < now.getFullYear() ? `${time.getFullYear()}年` : '';
  return `${year}${twoDigits(time.getMonth() + 1)}月${twoDigits(time.getDate())}日`;
}

/** When a reply in a case's discussion was written: "5分钟前", "03-05 9:07", "2020-12-28 21:40". */
export function formatDiscussTime(text: string, now = new Date()) {
  const time = readTime(text);
  if (!time) return '';
  const age = ageOf(time, now);
  if (age < DATED_AFTER) return agoText(age);
  const year = time.getFullYear() < now.getFullYear() ? `${time.getFullYear()}-` : '';
  const day = `${twoDigits(time.getMonth() + 1)}-${twoDigits(time.getDate())}`;
  return `${year}${day} ${time.getHours()}:${twoDigits(time.getMinutes())}`;
}

/** When a notice came: "5分钟前", "03-04", and "2020-3-4" for an earlier year's that is over 30 days old. */
export function noticeTime(text: string, now = new Date()) {
  const time = readTime(text);
  if (!time) return '';
  const age = ageOf(time, now);
  if (age < DATED_AFTER) return agoText(age);
  const [year, month, day] = [time.getFullYear(), time.getMonth() + 1, time.getDate()];
  if (year < now.getFullYear() && age >= 31 * DAY) return `${year}-${month}-${day}`;
  return `${twoDigits(month)}-${twoDigits(day)}`;
}

/** A duration as a player shows it: "01:05", "1:00:00". */
export function clockText(seconds: number) {
  const whole = Math.floor(seconds);
  const hours = Math.floor(whole / 3600);
  const rest = `${twoDigits(Math.floor(whole / 60) % 60)}:${twoDigits(whole % 60)}`;
  return hours > 0 ? `${hours}:${rest}` : rest;
}
