import type { PagePath } from '@/platform/navigation';
import { accountKeys } from '@preview/accounts';

import { type App, expect, test } from './support';
import {
  contentOnScreen,
  followMissing,
  followRefusals,
  followRequests,
  inRuns,
  openByPush,
} from './support/opening';
import { checkedPages, sampleAccount, sampleAddress, type Step, wayTo } from './support/samples';

/** The pages of one run lie open above each other, and the runs go side by side. */
const PAGES_IN_A_RUN = 15;
const LOWERED_LIMIT_MS = 150;
/** Above the tabs, so that those too are first drawn in trouble. */
const FIRST_PAGE = '/pages/web-view/index';
/** At the end of a run it closes all pages. */
const HOME = '/pages/tabbar/home';
/** Opened for a moment above a page that has come back into reach of the backend. It asks for nothing. */
const ABOVE = '/pages/login/agreement';
/** What a page sends or checks at its opening or closing alone, and never lacks. */
const SENT_ONCE = [
  '/api/1.0/kc/update-progress',
  '/api/1.0/app/send-ver-code',
  '/api/1.0/test-bank/store-test-time',
  // The home tab looks for a newer version and for unread notices, as the app's start has done.
  '/api/1.0/package/get-client-version',
  '/api/1.0/config/un-read',
  // A refusal says that a share card has no words.
  '/api/1.0/game-test/share-text',
];

const troubles = {
  'answers HTML': 'html',
  'stops half-way': 'halfway',
  'answers nothing': 'silent',
} as const;

const runs = accountKeys.flatMap((as) => {
  const ofAccount = checkedPages.filter((path) => sampleAccount(path) === as);
  return inRuns(ofAccount, PAGES_IN_A_RUN).map((paths) => ({ as, paths }));
});

/** Takes one step of a page's way, and waits until what it asks for has had its end. */
const createWalk = (app: App, requestsEnded: () => Promise<void>) =>
  async function take(step: Step) {
    if (typeof step === 'string') await app.tap(step);
    else if ('toggle' in step) await app.tap(app.role('switch', step.toggle));
    else if ('box' in step) await app.field(step.box).fill(step.text);
    else
      expect(await openByPush(app.page, step.open, sampleAddress(step.open, app.origin)), 'it opens').toBe(
        true,
      );
    await requestsEnded();
  };

/** Splits a page's way at the step that opens it: its own push, or else the last tap. */
function splitWay(path: PagePath) {
  const way = wayTo(path);
  const push = way.findIndex((step) => typeof step === 'object' && 'open' in step && step.open === path);
  const at = push < 0 ? way.length - 1 : push;
  return { before: way.slice(0, at), opener: way[at] ?? { open: path }, onPage: way.slice(at + 1) };
}

async function expectUsable(app: App) {
  await expect(app.page.getByTestId('notice:loading'), 'the loading overlay').toHaveCount(0);
  expect(app.errors(), 'errors in the page').toEqual([]);
  expect(await app.text('没有加载出来，检查一下网络').count(), 'failed pages').toBe(0);
}

for (const { as, paths } of runs) {
  const name = `${paths[0]} to ${paths.at(-1)}`;

  test(`${name} show something with a backend that answers`, async ({ app }) => {
    const requestsEnded = followRequests(app.page);
    const refusals = followRefusals(app.page);
    const take = createWalk(app, requestsEnded);
    await app.start(FIRST_PAGE, { as });

    for (const path of [...paths, HOME] as const) {
      await test.step(path, async () => {
        for (const step of wayTo(path)) await take(step);
        await expect.poll(app.address).toContain(path);
        await expect.poll(() => contentOnScreen(app.page)).toBe('something');
        expect(await refusals(), 'refusals').toEqual([]);
        await expectUsable(app);
      });
    }
  });

  test(`${name} stand a backend that refuses, and ask again once it does not`, async ({
    app,
    backend,
    host,
  }) => {
    const requestsEnded = followRequests(app.page);
    const missing = followMissing(app.page);
    const take = createWalk(app, requestsEnded);
    // The app's start asks for a few things after the first page, and must have them before the trouble begins.
    await Promise.all([app.page.waitForResponse(/\/feedback\/list/), app.start(FIRST_PAGE, { as })]);
    await requestsEnded();

    for (const path of [...paths, HOME] as const) {
      await test.step(path, async () => {
        const { before, opener, onPage } = splitWay(path);
        for (const step of before) await take(step);
        // What is to be tapped may still wait for a response, which comes.
        if (typeof opener === 'string') await app.reachable(opener);
        const recover = backend.troubles.set('refused');
        await take(opener);
        await expectUsable(app);
        recover();

        await take({ open: path === ABOVE ? FIRST_PAGE : ABOVE });
        await host.pressBackKey();
        await requestsEnded();
        for (const step of onPage) await take(step);
        await expect.poll(() => contentOnScreen(app.page)).toBe('something');
        await requestsEnded();
        expect(await missing(SENT_ONCE), 'still missing').toEqual([]);
      });
    }
  });

  for (const [manner, trouble] of Object.entries(troubles)) {
    test(`${name} stand a backend that ${manner}`, async ({ app, backend, host }) => {
      const requestsEnded = followRequests(app.page);
      const take = createWalk(app, requestsEnded);
      await app.start(FIRST_PAGE, { as });
      await requestsEnded();
      if (trouble === 'silent') await host.setRequestTimeLimit(LOWERED_LIMIT_MS);
      backend.troubles.set(trouble);

      for (const path of [...paths, HOME] as const) {
        await test.step(path, async () => {
          await take({ open: path });
          await expectUsable(app);
        });
      }
    });
  }
}
