/*
 * Checks that `px` scales by the window's shorter side, 750 / 375 = 2, either way round.
 */
import { Dimensions } from 'react-native';

import { px } from './size';

test.each([
  [750, 1600],
  [1600, 750],
])('a window of %d by %d doubles the sizes of the design', (width, height) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 2, fontScale: 1 });
  expect(px(10)).toBe(20);
});
