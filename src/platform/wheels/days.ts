/*
 * Offers the days from 1970 on as three wheels, and converts a day to rows and the chosen texts
 * back to a day. Rows count from 0.
 */
import type { Column } from './columns';

const FIRST_YEAR = 1970;

const counted = (first: number, last: number, unit: string) =>
  Array.from({ length: last - first + 1 }, (_, step) => `${first + step}${unit}`);

function partsOf(day: string) {
  const [year = FIRST_YEAR, month = 1, date = 1] = day.split('-').map(Number);
  return { year, month, date };
}

/** Year, month and day, ending at `latestDay`. Days are written YYYY-MM-DD here and below. */
export function dayColumns(latestDay: string): Column[] {
  const latest = partsOf(latestDay);
  return [
    () => counted(FIRST_YEAR, latest.year, '年'),
    ([year = '']) => counted(1, parseInt(year) === latest.year ? latest.month : 12, '月'),
    (chosen) => {
      const [year = 0, month = 0] = chosen.map((text) => parseInt(text));
      // Day 0 is the last of the month before, and `month` counts from 1: (2024, 2, 0) is 29
      // February.
      const daysInMonth = new Date(year, month, 0).getDate();
      return counted(1, year === latest.year && month === latest.month ? latest.date : daysInMonth, '日');
    },
  ];
}

export function rowsOfDay(day: string) {
  const { year, month, date } = partsOf(day);
  // 2023-07-09 gives the rows 53, 6 and 8.
  return [year - FIRST_YEAR, month - 1, date - 1];
}

/**
 * `parseInt` drops the unit: 2023年, 7月 and 9日 become 2023-07-09.
 */
export const dayOfTexts = (chosen: readonly string[]) =>
  chosen.map((text) => String(parseInt(text)).padStart(2, '0')).join('-');
