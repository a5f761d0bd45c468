import { expect, type Locator, type Page } from '@playwright/test';

interface Point {
  x: number;
  y: number;
}

const MIDDLE = { x: 195, y: 420 };
/** For a touch that presses nothing. */
const NOWHERE = { x: -1000, y: -1000 };
const MOVES = 12;
const FRAME = 16;
/** How long a finger stays down in a tap. */
const TAP_MS = 40;

const SWIPES = { left: [-280, 0], right: [280, 0], up: [0, -400], down: [0, 400] } as const;

export type Direction = keyof typeof SWIPES;

export const isDirection = (text: string): text is Direction => Object.hasOwn(SWIPES, text);

/**
 * Playwright takes two frames alike for rest. But a sheet is moved by React, which on a busy machine draws less
 * often than that, and a tap would then land beside its target.
 */
export const standsStill = (target: Locator) =>
  target.evaluate(async (view) => {
    const place = () => JSON.stringify(view.getBoundingClientRect());
    for (let before = place(), framesAlike = 0; framesAlike < 2; before = place()) {
      await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
      framesAlike = place() === before ? framesAlike + 1 : 0;
    }
  });

/**
 * The app drops a touch that comes within 400 ms of the one before if another page, sheet or dialog has come
 * to the front in between, or if another control has come to the same place. This waits out that time, and only
 * where the touch might be dropped: now, or by the time the target can be reached.
 */
export async function takesTouches(page: Page, target: Locator | Point = NOWHERE) {
  for (;;) {
    const { x, y, isReachable } =
      'x' in target ? { ...target, isReachable: true } : await target.evaluate(reach);
    const { isSoon, isAtRisk } = await page.evaluate((at) => sinceLatestTouchNow(at.x, at.y), { x, y });
    if (!isAtRisk && (isReachable || !isSoon)) return;
    await page.waitForTimeout(FRAME);
  }
}

/** The middle of a view, and whether a finger can reach it there. */
function reach(view: Element) {
  const { left, top, width, height } = view.getBoundingClientRect();
  const [x, y] = [left + width / 2, top + height / 2];
  return { x, y, isReachable: view.contains(document.elementFromPoint(x, y)) };
}

const isUncovered = (target: Locator) => target.evaluate(reach).then(({ isReachable }) => isReachable);

/** A row may be redrawn meanwhile, and the view that was found first is then gone. */
const scrollTo = (target: Locator) => expect(() => target.scrollIntoViewIfNeeded()).toPass();

async function reachedMiddleOf(target?: Locator) {
  if (target) {
    await scrollTo(target);
    await expect.poll(() => isUncovered(target), `${target} is uncovered`).toBe(true);
  }
  return middleOf(target);
}

async function middleOf(target?: Locator): Promise<Point> {
  if (!target) return MIDDLE;
  await scrollTo(target);
  await standsStill(target);
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} is not on the screen.`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

interface DoubleTapOptions {
  gap?: number;
  onto?: Locator;
  between?: () => Promise<unknown>;
}

/** What a finger does. Without a target it acts in the middle of the screen. */
export function touch(page: Page) {
  /** Puts a finger on the first point, moves it along the others and lifts it after `rest` milliseconds. */
  async function stroke(points: Point[], rest = 0) {
    await takesTouches(page);
    const tools = await page.context().newCDPSession(page);
    for (const [index, point] of points.entries()) {
      const type = index === 0 ? 'touchStart' : 'touchMove';
      await tools.send('Input.dispatchTouchEvent', { type, touchPoints: [point] });
      await page.waitForTimeout(FRAME);
    }
    // By the page's own clock, so that its timer for a long press always comes first.
    if (rest > 0) await page.evaluate((ms) => new Promise((resolve) => setTimeout(resolve, ms)), rest);
    await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await tools.detach();
  }

  /** Without a `rest` at its end a drag is a throw, and the browser takes the next tap for catching it. */
  const drag = (from: Point, to: Point, rest = 0) =>
    stroke(
      Array.from({ length: MOVES + 1 }, (_, move) => ({
        x: from.x + ((to.x - from.x) * move) / MOVES,
        y: from.y + ((to.y - from.y) * move) / MOVES,
      })),
      rest,
    );

  /** Scrolls whatever scrolls under the target, down for a positive distance. */
  async function scroll(distance: number, target?: Locator) {
    await page.evaluate(
      async ({ x, y, top }) => {
        const scrolls = (view: Element) =>
          view.scrollHeight > view.clientHeight && /auto|scroll/.test(getComputedStyle(view).overflowY);
        document.elementsFromPoint(x, y).find(scrolls)?.scrollBy({ top, behavior: 'instant' });
        await new Promise(requestAnimationFrame);
      },
      { ...(await middleOf(target)), top: distance },
    );
  }

  return {
    drag,
    scroll,
    scrollToEnd: (target?: Locator) => scroll(10_000_000, target),
    pullDown: () => drag({ ...MIDDLE, y: 300 }, { ...MIDDLE, y: 700 }),

    async swipe(direction: Direction, target?: Locator) {
      const { x, y } = await middleOf(target);
      const [across, down] = SWIPES[direction];
      await drag({ x: x - across / 2, y: y - down / 2 }, { x: x + across / 2, y: y + down / 2 });
    },

    tapAt: (point: Point) => takesTouches(page, point).then(() => page.touchscreen.tap(point.x, point.y)),

    /**
     * Two taps `gap` milliseconds apart, the second on the same spot or, once that is there, on `onto`. It waits for
     * `between`, such as the response to the first. The events carry a finger's times, however late a busy machine
     * delivers them.
     */
    async doubleTap(target?: Locator, { gap = 120, onto, between }: DoubleTapOptions = {}) {
      const spot = await reachedMiddleOf(target);
      await takesTouches(page, spot);
      const tools = await page.context().newCDPSession(page);
      const send = (type: 'touchStart' | 'touchEnd', touchPoints: Point[], time: number) =>
        tools.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: time / 1000 });
      const tap = (point: Point, time: number) =>
        Promise.all([send('touchStart', [point], time), send('touchEnd', [], time + TAP_MS)]);

      const firstAt = Date.now();
      await Promise.all([tap(spot, firstAt), page.waitForTimeout(gap)]);
      await between?.();
      await tap(onto ? await reachedMiddleOf(onto) : spot, firstAt + gap);
      await tools.detach();
    },

    longPress: async (target?: Locator) => stroke([await middleOf(target)], 800),
  };
}
