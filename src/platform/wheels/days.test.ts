/*
 * Sends a wanted day through the three wheels and reads the day back from the texts on which they
 * settle.
 */
import { chosenTexts, settle } from './columns';
import { dayColumns, dayOfTexts, rowsOfDay } from './days';

test.each([
  ['a day of the past stays', '2023-07-09', '2023-07-09'],
  ['the latest day stays', '2025-03-15', '2025-03-15'],
  ['February ends on the 28th', '2023-02-31', '2023-02-28'],
  ['February of a leap year ends on the 29th', '2024-02-31', '2024-02-29'],
  ['the latest month ends on the latest day', '2025-03-16', '2025-03-15'],
  ['the latest year ends with the latest month', '2025-12-31', '2025-03-15'],
  ['the same month of an earlier year is whole', '2024-03-31', '2024-03-31'],
  ['a year before the first becomes the first', '1900-01-01', '1970-01-01'],
])('on the day wheels %s', (_, wanted, chosen) => {
  // 2025-12-31 asks for the rows 55, 11 and 30; with three months and then fifteen days on offer,
  // it gets 55, 2 and 14.
  const settled = settle(dayColumns('2025-03-15'), rowsOfDay(wanted));
  expect(dayOfTexts(chosenTexts(settled))).toBe(chosen);
});
