import type { Locator, Page } from '@playwright/test';

interface Point {
  x: number;
  y: number;
}

const MIDDLE = { x: 195, y: 420 };
const MOVES = 12;
const FRAME = 16;

const SWIPES = { left: [-280, 0], right: [280, 0], up: [0, -400], down: [0, 400] } as const;

export type Direction = keyof typeof SWIPES;

export const isDirection = (text: string): text is Direction => Object.hasOwn(SWIPES, text);

async function middleOf(target?: Locator): Promise<Point> {
  if (!target) return MIDDLE;
  await target.scrollIntoViewIfNeeded();
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} is not on the screen.`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** What a finger does. Without a target it acts in the middle of the screen. */
export function touch(page: Page) {
  /** Puts a finger on the first point, moves it along the others and lifts it after `rest` milliseconds. */
  async function stroke(points: Point[], rest = 0) {
    const tools = await page.context().newCDPSession(page);
    for (const [index, point] of points.entries()) {
      const type = index === 0 ? 'touchStart' : 'touchMove';
      await tools.send('Input.dispatchTouchEvent', { type, touchPoints: [point] });
      await page.waitForTimeout(FRAME);
    }
    await page.waitForTimeout(rest);
    await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await tools.detach();
  }

  const drag = (from: Point, to: Point) =>
    stroke(
      Array.from({ length: MOVES + 1 }, (_, move) => ({
        x: from.x + ((to.x - from.x) * move) / MOVES,
        y: from.y + ((to.y - from.y) * move) / MOVES,
      })),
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

    /** Two taps on one spot, the second without a look at what the first has done. */
    async doubleTap(target?: Locator) {
      const { x, y } = await middleOf(target);
      await Promise.all([page.touchscreen.tap(x, y), page.touchscreen.tap(x, y)]);
    },

    longPress: async (target?: Locator) => stroke([await middleOf(target)], 800),
  };
}
