import type { StartOptions } from '../../e2e/support/app';
import type { Figure, Phone } from './bench';

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1] ?? NaN;

type Timed = () => number | Promise<number>;

/** Ours against a baseline. They take turns, so that a busy moment of the machine hits both. */
export async function ratioInTurns(ours: Timed, baseline: Timed, rounds = 9): Promise<Omit<Figure, 'name'>> {
  const times = { ours: [] as number[], baseline: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    times.ours.push(await ours());
    times.baseline.push(await baseline());
  }
  const [own, other] = [median(times.ours), median(times.baseline)];
  return { value: own / other, unit: 'to 1', detail: `${own.toFixed(1)} ms against ${other.toFixed(1)} ms` };
}

/**
 * Milliseconds from the start of the app until a page shows a text that matches. The page keeps the time itself,
 * since looking from outside would slow it down.
 */
export async function timeToText(phone: Phone, address: string, text: RegExp, options?: StartOptions) {
  await phone.prepare(options);
  await phone.page.addInitScript((pattern) => {
    const shown = new Promise((resolve) => {
      const observer = new MutationObserver(() => {
        const pages = [...document.querySelectorAll('[data-testid^="page:"]')];
        if (!pages.some((page) => new RegExp(pattern).test(page.textContent))) return;
        resolve(performance.now());
        observer.disconnect();
      });
      observer.observe(document, { childList: true, characterData: true, subtree: true });
      setTimeout(resolve, 60_000);
    });
    Object.assign(globalThis, { shown });
  }, text.source);
  await phone.page.goto(phone.origin + address);
  const time = await phone.page.evaluate<number | undefined>('shown');
  if (time === undefined) throw new Error(`${address} never showed ${text}.`);
  return time;
}

/** Scrolls what lies in the middle of the screen, a step in each frame, and answers with each frame's length. */
export const framesWhileScrolling = ({ page }: Phone, pixelsPerFrame: number, seconds: number) =>
  page.evaluate(
    async ({ step, duration }) => {
      const scrolls = (view: Element) =>
        view.scrollHeight > view.clientHeight && /auto|scroll/.test(getComputedStyle(view).overflowY);
      const list = document.elementsFromPoint(innerWidth / 2, innerHeight / 2).find(scrolls);
      if (!list) throw new Error('Nothing scrolls here.');
      const frames: number[] = [];
      const start = await new Promise(requestAnimationFrame);
      for (let last = start; last - start < duration;) {
        list.scrollTop += step;
        const now = await new Promise(requestAnimationFrame);
        frames.push(now - last);
        last = now;
      }
      return frames;
    },
    { step: pixelsPerFrame, duration: seconds * 1000 },
  );
