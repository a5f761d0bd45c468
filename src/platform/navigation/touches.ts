import type { GestureResponderEvent } from 'react-native';

import { hearsWheel } from '../mouseWheel';
import { noteTouched } from './moves';
import type { OpenPage } from './page';

const SLOP = 8;

/**
 * The props with which a page's view hears the touches in it without taking any. A drag counts from its start,
 * since nothing scrolls on an Android page that is as good as empty.
 */
export function watchTouches({ key, askedAgain }: OpenPage) {
  let start: GestureResponderEvent['nativeEvent'] | undefined;
  const tellDrag = () => askedAgain.tell('drag');

  return {
    onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
      noteTouched(key);
      start = nativeEvent;
      return false;
    },
    onMoveShouldSetResponderCapture({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
      if (start && Math.hypot(pageX - start.pageX, pageY - start.pageY) > SLOP) {
        start = undefined;
        tellDrag();
      }
      return false;
    },
    ...hearsWheel(tellDrag),
  };
}
