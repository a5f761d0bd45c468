import type { GestureResponderEvent } from 'react-native';

import { hearsWheel } from '../mouseWheel';
import { noteTouched } from './moves';

const SLOP = 8;

/** What a view takes to hear the touches of its page. */
export type Touches = ReturnType<typeof watchTouches>;

/**
 * The props with which the views of a page hear the touches in them without taking any. A drag counts from its start,
 * since nothing scrolls on an Android page that is as good as empty.
 */
export function watchTouches(pageKey: string, onDrag: () => void) {
  let start: GestureResponderEvent['nativeEvent'] | undefined;

  return {
    onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
      noteTouched(pageKey);
      start = nativeEvent;
      return false;
    },
    onMoveShouldSetResponderCapture({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
      if (start && Math.hypot(pageX - start.pageX, pageY - start.pageY) > SLOP) {
        start = undefined;
        onDrag();
      }
      return false;
    },
    ...hearsWheel(onDrag),
  };
}
