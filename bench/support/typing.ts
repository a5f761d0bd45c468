import type { Locator } from '@playwright/test';

import type { Bench } from './bench';
import { ratioInTurns } from './timing';

const KEYSTROKES = 30;

export const LONG_TEXT = '左下肺后基底段实性影'.repeat(50);

/** The mean time from a keystroke until its frame is drawn. Each falls at a frame's start, so no waiting counts. */
async function timeOfKeystroke(box: Locator) {
  await box.fill(LONG_TEXT);
  return box.evaluate(async (_, strokes) => {
    let total = 0;
    for (let stroke = 0; stroke < strokes; stroke++) {
      await new Promise((rested) => setTimeout(rested, 30));
      await new Promise(requestAnimationFrame);
      const start = performance.now();
      document.execCommand('insertText', false, '字');
      await new Promise((drawn) => setTimeout(drawn));
      total += performance.now() - start;
    }
    return total / strokes;
  }, KEYSTROKES);
}

/** A keystroke in a text box of a slowed phone against one in a bare input, both after `LONG_TEXT`. */
export async function keystrokeRatio(bench: Bench, box: Locator) {
  const bare = await bench.phone({ slowed: true });
  await bare.start('/pages/bench/bareInput');
  return ratioInTurns(
    () => timeOfKeystroke(box),
    () => timeOfKeystroke(bare.field('输入')),
    7,
  );
}
