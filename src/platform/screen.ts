import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { Dimensions } from 'react-native';

/** Whether `lockLandscape` turns the screen. Where it does not, a view has to turn itself. */
export const SCREEN_TURNS: boolean = true;

/** The whole screen with its system bars, as it measures when the phone is held upright. */
export function uprightScreen() {
  const { width, height } = Dimensions.get('screen');
  return { width: Math.min(width, height), height: Math.max(width, height) };
}

/** Lays the screen on either of its long sides. */
export function lockLandscape() {
  lockAsync(OrientationLock.LANDSCAPE).catch(() => {});
}

/** Keeps the screen upright. Some tablets refuse, which harms nothing. */
export function lockPortrait() {
  lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});
}
