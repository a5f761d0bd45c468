/*
 * Parts compare as numbers, so 168 beats 17.
 */
import { versionStringCompare } from './version';

// "0a" and "0b" tie because only their first character counts.
test.each([
  ['2.0.168', '2.0.17', 1],
  ['2.0', '2.0.1', -1],
  ['1.9.9', '2', -1],
  ['1.0', '1.0.0', 0],
  ['1.0a', '1.0b', 0],
  ['1.a', '1.b', -1],
  ['', '', 0],
  ['2.0.1', undefined, 1],
])('%p against %p is %d', (a, b, order) => {
  expect(versionStringCompare(a, b)).toBe(order);
});
