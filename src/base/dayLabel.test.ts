import { compareDate } from './dayLabel';

test.each([
  ['2024-06-13T08:00', '今天'],
  ['2024-06-12T00:00', '今天'],
  ['2024-06-11T23:59', '昨天'],
  ['2024-06-10T00:01', '前天'],
  ['2024-06-09T23:59', '一周内'],
  ['2024-06-05T00:01', '一周内'],
  ['2024-06-04T15:00', ''],
])('on the afternoon of 12 June, %s is %p', (date, label) => {
  expect(compareDate(new Date(date), new Date('2024-06-12T15:00'))).toBe(label);
});
