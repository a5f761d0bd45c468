/*
 * Computes the contrast of text colours on their grounds from relative luminance.
 */
import { color, type ColorName } from './tokens';

/** Of the sRGB colour "#RRGGBB", from 0 for black to 1 for white. */
function luminance(hex: string) {
  // Offsets 1, 3 and 5 skip the "#" and start each pair of hex digits.
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const part = Number.parseInt(hex.slice(at, at + 2), 16) / 255;
    return part <= 0.040_45 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

test.each<[ColorName, ColorName]>([
  ['actText', 'actTint'],
  ['tealText', 'tealTint'],
  ['goldText', 'goldTint'],
  ['meta', 'fill'],
])('%s can be read on %s', (words, ground) => {
  // The ground is the lighter colour in each pair, so it goes on top; swapped, the ratio would
  // drop below 1.
  const contrast = (luminance(color[ground]) + 0.05) / (luminance(color[words]) + 0.05);
  expect(contrast).toBeGreaterThanOrEqual(4.5);
});
