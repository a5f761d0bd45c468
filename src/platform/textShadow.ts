import { Platform, type TextStyle } from 'react-native';

/** A blur around the letters. Phones and the browser each know only their own way to say it. */
export function textShadow(color: string, radius: number): TextStyle {
  const inBrowser: object = { textShadow: `0 0 ${radius}px ${color}` };
  return Platform.OS === 'web' ? inBrowser : { textShadowColor: color, textShadowRadius: radius };
}
