import { Dimensions, type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { phone } from './phone';

const DESIGN_WIDTH = 375;

const shorterSide = ({ width, height }: { width: number; height: number }) => Math.min(width, height);

/** The window's width with the phone held upright: the app may be started while it lies on its side. */
function uprightWidth() {
  const [window, screen] = [Dimensions.get('window'), Dimensions.get('screen')];
  // The half of a divided screen can be wider than high.
  return screen.height >= screen.width ? window.width : shorterSide(window);
}

/** Design units to the phone's own, for everything but text. */
export const pxTransformNoFont = (size: number) => (size * uprightWidth()) / DESIGN_WIDTH;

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

/** One unit of the design as a length and as a text size. */
export const unitsNow = () => ({ length: px(1), text: pxTransform(1) });

/** Styles are made once for a run. */
export const unitsOfStyles = unitsNow();

/** A difference of less than a tenth may come from a system bar, which counts to the window only at times. */
export function areNear(some: typeof unitsOfStyles, others: typeof unitsOfStyles) {
  const isNear = (one: number, other: number) => Math.abs(one / other - 1) < 0.1;
  return isNear(some.length, others.length) && isNear(some.text, others.text);
}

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
