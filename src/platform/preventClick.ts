import type { GestureResponderEvent } from 'react-native';

/** For `onTouchEnd`: a browser would end a touch with a click on whatever that touch has put under the finger. */
export function preventClick(touch: GestureResponderEvent) {
  if (touch.cancelable) touch.preventDefault();
}
