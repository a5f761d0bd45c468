/*
 * Passes the vertical distance of the browser's wheel event to `scrollBy`.
 */
import type * as onPhone from './wheel';

export const hearsWheel: typeof onPhone.hearsWheel = (scrollBy) => ({
  onWheel: (event: WheelEvent) => scrollBy(event.deltaY),
});
