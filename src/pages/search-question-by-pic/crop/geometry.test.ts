/*
 * Checks the arithmetic of the crop view without rendering anything: the size a picture gets
 * before cropping, how a drag changes the frame, and which pixels a frame holds. Frames are
 * written as left, top, right, bottom, in a room of 400 by 600.
 */
import { planResize } from '@/platform/pictureEditor/sizes';

import { areaInFrame, dragFrame, type Edges, type Grip, shownEdges } from './geometry';

type Four = [number, number, number, number];

const ROOM = { width: 400, height: 600 };
const edges = ([left, top, right, bottom]: Four): Edges => ({ left, top, right, bottom });

// As a portrait, 1920 by 1080 is measured like 1080 by 1920: the width becomes 1080 * 1080 / 1920
// = 607.5, rounded to 608.
test.each([
  [4000, 3000, false, 1440, 1080],
  [1080, 1920, false, 608, 1080],
  [960, 540, false, 1920, 1080],
  [1920, 1080, true, 608, 1080],
  [1080, 1920, true, 608, 1080],
])('%i by %i (as a portrait: %s) is resized to %i by %i', (width, height, asPortrait, ...size) => {
  const plan = planResize({ width, height }, { within: { width: 1920, height: 1080 }, asPortrait });
  expect([plan.size.width, plan.size.height]).toEqual(size);
});

test.each<[string, Grip, number, number, Four]>([
  ['a corner follows the finger', ['right', 'top'], 30, -20, [100, 80, 330, 300]],
  ['a near corner stops at the smallest size', ['left', 'top'], 500, 500, [200, 200, 300, 300]],
  ['a far corner stops at the smallest size', ['right', 'bottom'], -500, -500, [100, 100, 200, 200]],
  ['a corner stops at the edge', ['left', 'bottom'], -500, 500, [0, 100, 300, 600]],
  ['the frame keeps its size at the edge', ['left', 'top', 'right', 'bottom'], 500, -500, [200, 0, 400, 200]],
])('%s', (_, grip, x, y, after) => {
  expect(dragFrame(edges([100, 100, 300, 300]), grip, { x, y }, ROOM)).toEqual(edges(after));
});

// In this room the picture is shown 400 by 300, from 150 to 450 down. The first frame therefore
// holds only its upper half, and the second ends at 150, just where the picture begins.
test.each<[Four, object | undefined]>([
  [[100, 0, 300, 300], { originX: 360, originY: 0, width: 720, height: 540 }],
  [[0, 0, 400, 150], undefined],
])('the frame %j crops only what it holds of the picture', (frame, area) => {
  const picture = { width: 1440, height: 1080 };
  expect(areaInFrame(edges(frame), shownEdges(picture, ROOM), picture)).toEqual(area);
});

test('an untouched frame crops exactly the whole picture, also on a screen of odd size', () => {
  const picture = { width: 608, height: 1080 };
  const shown = shownEdges(picture, { width: 392.7272, height: 617.4545 });
  expect(areaInFrame(shown, shown, picture)).toEqual({ originX: 0, originY: 0, ...picture });
});
