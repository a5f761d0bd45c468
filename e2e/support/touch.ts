import { expect, type Locator, type Page } from '@playwright/test';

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

/** A busy machine can deliver the second of two taps when the answer to the first has brought another page. */
function keepSecondTapOnItsView() {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let touches = 0;
  let first: EventTarget | null = null;
  function onClick(click: Event) {
    if (first && click.target !== first) click.stopPropagation();
    if (first) listening.abort();
    first = click.target;
  }
  addEventListener('click', onClick, options);
  addEventListener('touchstart', () => ++touches > 2 && listening.abort(), options);
}

function isUncovered(view: Element) {
  const { x, y, width, height } = view.getBoundingClientRect();
  return view.contains(document.elementFromPoint(x + width / 2, y + height / 2));
}

async function middleOf(target?: Locator): Promise<Point> {
  if (!target) return MIDDLE;
  await target.scrollIntoViewIfNeeded();
  await standsStill(target);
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
    // By the page's own clock, so that its timer for a long press always comes first.
    if (rest > 0) await page.evaluate((ms) => new Promise((resolve) => setTimeout(resolve, ms)), rest);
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
      if (target) {
        await target.scrollIntoViewIfNeeded();
        await expect.poll(() => target.evaluate(isUncovered), `${target} is uncovered`).toBe(true);
      }
      const { x, y } = await middleOf(target);
      await page.evaluate(keepSecondTapOnItsView);
      await Promise.all([page.touchscreen.tap(x, y), page.touchscreen.tap(x, y)]);
    },

    longPress: async (target?: Locator) => stroke([await middleOf(target)], 800),
  };
}
