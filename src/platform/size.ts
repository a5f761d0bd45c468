import { Dimensions, type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { phone } from './phone';

const DESIGN_WIDTH = 375;

/** The width held upright: styles are made once, and the app may be started while the phone lies on its side. */
const shorterSide = ({ width, height }: { width: number; height: number }) => Math.min(width, height);

/** Design units to the phone's own, for everything but text. */
export const pxTransformNoFont = (size: number) =>
  (size * shorterSide(Dimensions.get('window'))) / DESIGN_WIDTH;

/** Design units to the phone's own, for text: corrected for the font size chosen in the phone's settings. */
export function pxTransform(size: number) {
  const { fontScale, scale } = Dimensions.get('window');
  const screen = Dimensions.get('screen');
  const isXrSize = shorterSide(screen) === 414 && Math.max(screen.width, screen.height) === 896;
  const growsWithSetting = phone.isIos && isXrSize && scale === 2;
  return pxTransformNoFont(size) * (growsWithSetting ? Math.max(fontScale, 1) : 1 / fontScale);
}

/** For a length that is only known while drawing; `createStyles` converts all others. */
export const px = pxTransformNoFont;

const TEXT_LENGTH = /^(fontSize|lineHeight|letterSpacing)$/;
const LENGTH = /^(margin|padding|inset)|^(top|right|bottom|left|flexBasis)$|(width|height|radius|gap)$/i;

function convert(property: string, value: unknown) {
  if (typeof value !== 'number') return value;
  if (TEXT_LENGTH.test(property)) return pxTransform(value);
  return LENGTH.test(property) ? pxTransformNoFont(value) : value;
}

type Style = ViewStyle | TextStyle | ImageStyle;

/** A style sheet written in the numbers of the design. Lengths inside `transform` are left as they are. */
export function createStyles<T extends Record<string, Style>>(sheet: T): T {
  const converted = Object.entries(sheet).map(([name, style]) => [
    name,
    Object.fromEntries(
      Object.entries(style).map(([property, value]) => [property, convert(property, value)]),
    ),
  ]);
  return StyleSheet.create(Object.fromEntries(converted) as T);
}
