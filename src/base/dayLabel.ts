import { DAY } from './time';

/** Milliseconds from `a` to `b`. */
export const compareDateSize = (a: Date, b: Date) => b.getTime() - a.getTime();

/** How far back `date` lies, in calendar days; empty beyond a week. The future counts as today. */
export function compareDate(date: Date, now: Date): '今天' | '昨天' | '前天' | '一周内' | '' {
  const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate());
  const before = compareDateSize(date, midnight);
  if (before <= 0) return '今天';
  if (before < DAY) return '昨天';
  if (before < 2 * DAY) return '前天';
  return before < 7 * DAY ? '一周内' : '';
}

/** "周一" to "周日". */
export const weekdayOf = (date: Date) => `周${'日一二三四五六'.charAt(date.getDay())}`;
