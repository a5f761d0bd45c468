import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** Keeps the screen upright. Some tablets refuse, which harms nothing. */
export function lockPortrait() {
  lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});
}
