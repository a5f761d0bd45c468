/*
 * Checks the time texts against fixed moments passed in as `now`, so the results don't depend on
 * the day of the run.
 */
import { clockText, formatDiscussTime, noticeTime, relativeTime } from './time';

/**
 * Local noon on 2 January 2021, as months count from 0. `readTime` gives local times too, so the
 * ages hold in any ordinary time zone.
 */
const now = new Date(2021, 0, 2, 12, 0, 0);

// At exactly 4 days the age gives way to a date; at exactly 31 days a notice from an earlier year
// gains its year.
test.each([
  ['2021-01-02 11:59:01', '59秒前', '59秒前'],
  ['2021-01-02 12:00:30', '30秒前', '30秒前'],
  ['2021-01-02 11:59:00', '1分钟前', '1分钟前'],
  ['2021/01/02 09:30:00', '2小时前', '2小时前'],
  ['2020-12-29 13:00:00', '3天前', '3天前'],
  ['2020-12-29 12:00:00', '2020年12月29日', '12-29'],
  ['2020-12-02 13:00:00', '2020年12月02日', '12-02'],
  ['2020-12-02 12:00:00', '2020年12月02日', '2020-12-2'],
  ['2021-03-04', '03月04日', '03-04'],
  ['0000-00-00 00:00:00', '', ''],
  ['昨天', '', ''],
  ['', '', ''],
])('%p shows as %p on a post and as %p on a notice', (time, onPost, onNotice) => {
  expect([relativeTime(time, now), noticeTime(time, now)]).toEqual([onPost, onNotice]);
});

test.each([
  [65, '01:05'],
  [59.9, '00:59'],
  [3600, '1:00:00'],
])('%p seconds show as %p', (seconds, text) => {
  expect(clockText(seconds)).toBe(text);
});

test.each([
  ['2021-01-02 12:00:00', '0秒前'],
  ['2021-01-02 11:00:01', '59分钟前'],
  ['2020-12-29 13:00:00', '3天前'],
  ['2020-12-29 12:00:00', '2020-12-29 12:00'],
  ['2021-03-05 09:07:00', '03-05 9:07'],
])('a reply of %p in a discussion shows %p', (time, text) => {
  expect(formatDiscussTime(time, now)).toBe(text);
});

// Two hours is under the 4-day limit, so the change of year plays no part.
test("a reply from last year's last hour shows no year before its age", () => {
  expect(formatDiscussTime('2020-12-31 23:00:00', new Date(2021, 0, 1, 1))).toBe('2小时前');
});
