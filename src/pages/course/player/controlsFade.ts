import { Animated } from 'react-native';

import type { PlayerCore } from './playerState';

const FADE_MS = 300;
const AUTO_HIDE_MS = 5000;

export type ControlsFade = ReturnType<typeof createControlsFade>;

/** How the two control bars come and go. */
export function createControlsFade({ change }: PlayerCore) {
  const opacity = new Animated.Value(1);
  let autoHide: ReturnType<typeof setTimeout> | undefined;

  // `end` also runs when the fade is cut short, and must do so at once, which the native driver would not.
  const fade = (toValue: number, end: () => void) =>
    Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver: false }).start(end);

  const fastHideConts = () => fade(0, () => change({ showConts: false }));

  const stopAutoHide = () => clearTimeout(autoHide);

  return {
    opacity,
    fastHideConts,
    stopAutoHide,
    showLockAndCont: () => fade(1, () => change({ showConts: true, showEpisodes: false })),

    /** Shows or hides the bars without a fade. */
    jump(showConts: boolean) {
      opacity.setValue(Number(showConts));
      change({ showConts });
    },

    activateAutoHide() {
      stopAutoHide();
      autoHide = setTimeout(fastHideConts, AUTO_HIDE_MS);
    },

    stop() {
      stopAutoHide();
      opacity.stopAnimation();
    },
  };
}
