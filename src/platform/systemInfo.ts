import { Dimensions, Platform, StatusBar } from 'react-native';

import { phone } from './phone';

const NAVIGATION_BAR_HEIGHT = 44;
const TAB_BAR_HEIGHT = 50;

const windowAtLoad = Dimensions.get('window');

function isIphoneOfSize(shortSide: number, longSide: number) {
  const { width, height } = windowAtLoad;
  return phone.isIos && Math.min(width, height) === shortSide && Math.max(width, height) === longSide;
}

export const isIphoneX = () => isIphoneOfSize(375, 812);
export const isIphoneXR = () => isIphoneOfSize(414, 896);

/** Knows only the first two sizes of notched iPhone: for layout, ask `useSafeArea`. */
export function statusBarHeight() {
  if (!phone.isIos) return StatusBar.currentHeight ?? 0;
  return isIphoneX() || isIphoneXR() ? 44 : 20;
}

/** What is left of the window below the navigation bar. */
export const getWindowHeight = (showsTabBar = true) =>
  Dimensions.get('window').height -
  statusBarHeight() -
  NAVIGATION_BAR_HEIGHT -
  (showsTabBar ? TAB_BAR_HEIGHT : 0);

/** The JSON text that the server keeps as `device_info`. It expects these keys, in this order. */
export function deviceDescription() {
  const window = Dimensions.get('window');
  const screen = Dimensions.get('screen');
  return JSON.stringify({
    brand: null,
    model: null,
    pixelRatio: window.scale,
    screenWidth: screen.width,
    screenHeight: screen.height,
    windowWidth: window.width,
    windowHeight: window.height,
    statusBarHeight: statusBarHeight(),
    language: null,
    version: null,
    system: Platform.Version ?? null,
    platform: phone.isIos ? 'ios' : 'android',
    fontSizeSetting: window.fontScale,
    SDKVersion: null,
  });
}
