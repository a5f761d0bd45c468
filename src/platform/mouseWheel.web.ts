/*
 * Passes a browser's vertical wheel distance, positive for downwards, to `scrollBy`.
 */
import type * as OnPhone from './mouseWheel';

export const hearsWheel: typeof OnPhone.hearsWheel = (scrollBy) => ({
  onWheel: (event: WheelEvent) => scrollBy(event.deltaY),
});
