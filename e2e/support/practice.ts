import { expect } from '@playwright/test';

import type { App } from './app';

/** What a device holds once the swipe tips have been seen. */
export const TIPS_SEEN = { answerTip: '1', analyzeTip: '1' };

/** After the pager has been turned, the options take no tap for this long. */
const TURN_MS = 400;

/** Waits until the question with this title, such as "3/25", is in view and takes taps. */
export async function restsAt(app: App, title: string) {
  await expect(app.role('heading', title)).toBeVisible();
  // By the page's own clock, so that the pager's timer always comes first.
  await app.page.evaluate((ms) => new Promise((resolve) => setTimeout(resolve, ms)), TURN_MS);
}

export function optionOf(app: App, letter: string) {
  const name = new RegExp(`^${letter} `);
  return app.role('radio', name).or(app.role('checkbox', name));
}

/** Answers the question with this title. Several letters are ticked and then submitted. */
export async function answerWith(app: App, title: string, ...letters: string[]) {
  await restsAt(app, title);
  for (const letter of letters) await app.tap(optionOf(app, letter));
  if (letters.length > 1) await app.tap(app.button('提交答案'));
}
