/*
 * Times a post's page from the end of its answer to the painted text, as a ratio to a plain page.
 * Each turn opens a question on a slowed phone, holds back the answer for a second post, opens
 * that post's page and starts the watch before letting the answer go. `untilPainted` is sent into
 * the browser, so it can use nothing from this module but its argument.
 */
import { postIds } from '@preview/backend/seed/ids';

import type { Bench, Measure } from '../support/bench';
import { ratioInTurns } from '../support/timing';

const DETAIL = '/post/detail';
const TEXT = '先看片子合不合格';

/** Runs in the page: from the last byte of the answer until the frame with the text has been painted. */
const untilPainted = ({ path, text, detail }: Record<'path' | 'text' | 'detail', string>) =>
  new Promise<number>((resolve) => {
    const view = document.querySelector(`[data-testid="page:${path}"]`);
    if (!view) throw new Error(`${path} is not open.`);
    // Without a matching network entry the result is NaN, not a plausible time.
    let arrivedAt = NaN;
    const requests = new PerformanceObserver((found) => {
      const answer = found.getEntries().find(({ name }) => name.includes(detail));
      // Start plus duration is the end of the response: 1200 and 300 give 1500.
      if (answer) arrivedAt = answer.startTime + answer.duration;
    });
    requests.observe({ type: 'resource' });

    const { port1: afterPaint, port2: fromFrame } = new MessageChannel();
    afterPaint.addEventListener('message', () => {
      const paintedAt = performance.now();
      // The time is taken first, so this pause is not in the result. It lets the network entry
      // arrive, which the observer delivers on its own schedule.
      setTimeout(() => resolve(paintedAt - arrivedAt), 200);
    });
    afterPaint.start();
    const changes = new MutationObserver(() => {
      if (!view.textContent.includes(text)) return;
      changes.disconnect();
      // A frame callback runs before the paint. A message posted from it is handled as a later
      // task, once the frame is done.
      requestAnimationFrame(() => fromFrame.postMessage(''));
    });
    changes.observe(view, { childList: true, characterData: true, subtree: true });
  });

/** The page is opened from a list of cards, and waits at rest for its answer. */
const timeOf = (bench: Bench, path: string) => async () => {
  const phone = await bench.phone({ slowed: true });
  await phone.start(`/pages/post/user-question?postId=${postIds.question}`);
  await phone.text('全部回答').waitFor();
  await phone.settled();

  const answer = phone.backend.troubles.set('silent', { path: DETAIL });
  await phone.page.evaluate((address) => moves.open(address), `${path}?postId=${postIds.experience}`);
  await phone.pageAt(path).waitFor();
  await phone.page.waitForTimeout(1000);
  // Not awaited yet: the watch must already run when the answer is released, and it cannot end
  // before that.
  const painted = phone.page.evaluate(untilPainted, { path, text: TEXT, detail: DETAIL });
  await phone.page.waitForTimeout(100);
  answer();
  const ms = await painted;
  await phone.close();
  return ms;
};

const measure: Measure = async (bench) => [
  {
    name: "From a post's answer to its text, against a plain page",
    ...(await ratioInTurns(timeOf(bench, '/pages/post/index'), timeOf(bench, '/pages/bench/plainPost'))),
  },
];

export default measure;
