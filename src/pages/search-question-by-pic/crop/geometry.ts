import { clamp } from '@/base/number';
import type { PictureSize } from '@/platform/Image';
import { type CropArea, fitInto } from '@/platform/pictureEditor/sizes';

/** A rectangle on the screen, by the distance of its edges from the upper left corner of the picture area. */
export interface Edges {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** The edges that follow the finger: two for a corner, all four for the whole frame. */
export type Grip = readonly (keyof Edges)[];

const SMALLEST_SIDE = 100;

export const boxOf = ({ left, top, right, bottom }: Edges) => ({
  left,
  top,
  width: right - left,
  height: bottom - top,
});

/** Where the picture lies when it is shown whole in the middle of `room`. */
export function shownEdges(picture: PictureSize, room: PictureSize): Edges {
  const { width, height } = fitInto(picture, room);
  const left = (room.width - width) / 2;
  const top = (room.height - height) / 2;
  return { left, top, right: left + width, bottom: top + height };
}

/** The frame after a drag. It stays inside `room`, and a corner stops at the smallest size. */
export function dragFrame(
  frame: Edges,
  grip: Grip,
  drag: { x: number; y: number },
  room: PictureSize,
): Edges {
  function along(near: keyof Edges, far: keyof Edges, distance: number, length: number): [number, number] {
    const [start, end] = [frame[near], frame[far]];
    if (!grip.includes(far)) return [Math.max(0, Math.min(start + distance, end - SMALLEST_SIDE)), end];
    if (!grip.includes(near)) return [start, clamp(end + distance, start + SMALLEST_SIDE, length)];
    const shift = clamp(distance, -start, length - end);
    return [start + shift, end + shift];
  }
  const [left, right] = along('left', 'right', drag.x, room.width);
  const [top, bottom] = along('top', 'bottom', drag.y, room.height);
  return { left, top, right, bottom };
}

/** The pixels of the picture that lie inside the frame; `undefined` when none do. */
export function areaInFrame(frame: Edges, shown: Edges, picture: PictureSize): CropArea | undefined {
  // By shares of the picture, so that no rounding error passes its edge: both systems refuse such a crop.
  const { width, height } = boxOf(shown);
  const pixelX = (x: number) => clamp((x - shown.left) / width, 0, 1) * picture.width;
  const pixelY = (y: number) => clamp((y - shown.top) / height, 0, 1) * picture.height;
  const [originX, originY] = [pixelX(frame.left), pixelY(frame.top)];
  const area = {
    originX,
    originY,
    width: pixelX(frame.right) - originX,
    height: pixelY(frame.bottom) - originY,
  };
  return area.width > 0 && area.height > 0 ? area : undefined;
}
