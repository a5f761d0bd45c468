/*
 * Pins which numbers of 15 and 18 characters `isIdCard` accepts.
 */
import { isIdCard } from './idCard';

// The first row's weighted sum is 167, and 167 % 11 = 2 picks "X".
test.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  ['110105194912310020', false],
  ['110105194912310011', true],
  ['110105491231002', true],
  ['110105491331002', false],
  ['010105491231002', false],
  ['1101054912310021', false],
  ['11010519491231002', false],
  ['', false],
])('%p is an ID number: %p', (text, verdict) => {
  expect(isIdCard(text)).toBe(verdict);
});
