/*
 * Tables of inputs and expected texts pin the rounding, the unit steps and the fallbacks of the
 * number formatters.
 */
import { cappedCount, convertToChinese, formatBytes, formatNumber } from './number';

// 1,048,575 is one byte short of the next unit, so it stays in KB and rounds up to 1024.
test.each([
  [0, 2, '0 Bytes'],
  [Number.NaN, 2, '0 Bytes'],
  [1023, 2, '1023 Bytes'],
  [1024, 2, '1 KB'],
  [1536, 2, '1.5 KB'],
  [1536, 0, '2 KB'],
  [1536, -1, '2 KB'],
  [1_048_575, 2, '1024 KB'],
  [2_500_000, undefined, '2.38 M'],
])('%d bytes with %p decimals read %s', (bytes, decimals, text) => {
  expect(formatBytes(bytes, decimals)).toBe(text);
});

// 1010 first becomes 一千零一十零, then loses the 零 at its end.
test.each([
  [undefined, '零'],
  ['第一', '零'],
  [0, '零'],
  [1, '一'],
  [10, '十'],
  ['11', '十一'],
  [20, '二十'],
  [100, '一百'],
  [105, '一百零五'],
  [110, '一百一十'],
  [1001, '一千零一'],
  [1010, '一千零一十'],
  [12_000, '12000'],
])('%p reads %s', (number, text) => {
  expect(convertToChinese(number)).toBe(text);
});

test('only a single figure gets a leading zero', () => {
  expect([5, '7', 12, 123, ''].map(formatNumber)).toEqual(['05', '07', '12', '123', '']);
});

test('counts are capped above 999', () => {
  expect([0, 999, 1000].map(cappedCount)).toEqual(['0', '999', '999+']);
});
