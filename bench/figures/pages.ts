/*
 * Looks for what grows with use. One measurement opens and closes a page many times and compares
 * the pages, listeners and timers still held with those after the first visits. The other compares
 * the views of a list of 10,000 rows with those of 100. The counts are differences, and none may
 * be above 0.
 */
import type { Bench, Figure, Measure } from '../support/bench';
import { countViews, followTimers } from '../support/counting';

const VISITS = 50;

async function leftBehind(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone();
  const runningTimers = await followTimers(phone);
  // The page beneath has a single row, so the second row's text shows that the opened page is
  // there, and its going that it has closed.
  await phone.start('/pages/bench/rows?count=1');

  async function holdingsAfter(visits: number) {
    for (let visit = 0; visit < visits; visit++) {
      await phone.page.evaluate(() => moves.open('/pages/bench/listening?count=20'));
      await phone.text('第2条').waitFor();
      await phone.page.evaluate(() => moves.back());
      await phone.text('第2条').waitFor({ state: 'hidden' });
    }
    await phone.settled();
    // The pages are held by weak references, which still give a page until it is collected.
    // Without this, pages that are merely waiting for collection would count as kept.
    await phone.devTools.send('HeapProfiler.collectGarbage');
    const { jsEventListeners } = await phone.devTools.send('Memory.getDOMCounters');
    const hostCalls = async (name: string) => (await phone.host.callsOf(name)).length;
    // A missing `listeningPages` gives `NaN`, so it doesn't pass for a count of no pages. The
    // listeners are those of the browser plus the host's, taken as calls to add less calls to
    // remove.
    return {
      pages: await phone.page.evaluate(() => listeningPages?.filter((page) => page.deref()).length ?? NaN),
      listeners: jsEventListeners + (await hostCalls('addListener')) - (await hostCalls('removeListeners')),
      timers: await runningTimers(),
    };
  }

  // The first visits load code and set up what is set up once.
  const before = await holdingsAfter(2);
  // Comes on top of the first two visits in the same app. If 3 timers ran before and 3 run after
  // 52 visits, the figure is 0; one left by each visit would make it 50.
  const after = await holdingsAfter(VISITS);
  return (['pages', 'listeners', 'timers'] as const).map((kind) => ({
    name: `More ${kind} after ${VISITS} opens and closes`,
    value: after[kind] - before[kind],
    atMost: 0,
    detail: `${before[kind]} before, ${after[kind]} after`,
  }));
}

/** After the same way through the list, since a list keeps the views that it has once needed. */
async function viewsOfList(bench: Bench, count: number) {
  const phone = await bench.phone();
  await phone.start(`/pages/bench/rows?count=${count}`);
  await phone.text('第1条').waitFor();
  // Four steps, then a leap far down and a short way back up, settling each time so that the list
  // mounts what each place needs.
  for (const distance of [600, 600, 600, 600, 100_000, -1200]) {
    await phone.scroll(distance);
    await phone.settled();
  }
  return countViews(phone);
}

const measure: Measure = async (bench) => {
  const [few, many] = [await viewsOfList(bench, 100), await viewsOfList(bench, 10_000)];
  return [
    ...(await leftBehind(bench)),
    {
      name: 'More views in 10,000 rows than in 100',
      value: many - few,
      atMost: 0,
      detail: `${many} against ${few}`,
    },
  ];
};

export default measure;
