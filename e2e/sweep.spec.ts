import type { Page, Request } from '@playwright/test';

import { type App, expect, test } from './support';
import { checkedPages, sampleAddress } from './support/samples';

/** The pages of one run lie open above each other, and the runs go side by side. */
const PAGES_IN_A_RUN = 15;
const LOWERED_LIMIT_MS = 150;
/** A page that has asked nothing for this long has no next request in hand. */
const QUIET_MS = 100;
const OPENING_LIMIT_MS = 30_000;

const backends = {
  answers: undefined,
  refuses: 'refused',
  'answers HTML': 'html',
  'stops half-way': 'halfway',
  'answers nothing': 'silent',
} as const;

const runs = Array.from({ length: Math.ceil(checkedPages.length / PAGES_IN_A_RUN) }, (_, run) =>
  checkedPages.slice(run * PAGES_IN_A_RUN, (run + 1) * PAGES_IN_A_RUN),
);

/** Watches from inside the browser, because a page may leave again at once: when a right is missing, say. */
const openByPush = (page: Page, path: string, address: string) =>
  page.evaluate(
    (wanted) =>
      new Promise<boolean>((resolve) => {
        const views = () => [...document.querySelectorAll(`[data-testid="page:${wanted.path}"]`)];
        const look = () =>
          views().some((view) => view.checkVisibility({ visibilityProperty: true })) && end(true);
        const changes = new MutationObserver(look);
        const timer = setTimeout(() => end(false), wanted.limit);
        function end(hasShown: boolean) {
          changes.disconnect();
          clearTimeout(timer);
          resolve(hasShown);
        }
        changes.observe(document.body, { subtree: true, childList: true, attributeFilter: ['style'] });
        hostStandIn.push(wanted.address);
        look();
      }),
    { path, address, limit: OPENING_LIMIT_MS },
  );

/** Gives the wait for the moment when all code has come and every request has had its end. */
function followRequests(page: Page) {
  const underWay = new Set<Request>();
  let changedAt = 0;
  const note = (change: (request: Request) => unknown) => (request: Request) => {
    if (!['fetch', 'xhr', 'script'].includes(request.resourceType())) return;
    change(request);
    changedAt = Date.now();
  };
  const ended = note((request) => underWay.delete(request));
  page.on('request', note(underWay.add.bind(underWay)));
  page.on('requestfinished', ended);
  page.on('requestfailed', ended);

  return async function requestsEnded() {
    changedAt = Date.now();
    const waitingFor = () =>
      Date.now() - changedAt < QUIET_MS ? ['a pause'] : [...underWay].map((one) => one.url());
    await expect.poll(waitingFor, { intervals: [25], timeout: OPENING_LIMIT_MS }).toEqual([]);
  };
}

async function expectUsable(app: App) {
  await expect(app.page.getByTestId('notice:loading'), 'the loading overlay').toHaveCount(0);
  expect(app.errors(), 'errors in the page').toEqual([]);
  expect(await app.text('没有加载出来，检查一下网络').count(), 'failed pages').toBe(0);
}

for (const [manner, trouble] of Object.entries(backends)) {
  for (const paths of runs) {
    test(`${paths[0]} to ${paths.at(-1)} stand a backend that ${manner}`, async ({ app, backend, host }) => {
      const requestsEnded = followRequests(app.page);
      // Above the tabs, so that those too are first drawn in trouble.
      await app.start('/pages/web-view/index');
      await requestsEnded();
      if (trouble === 'silent') await host.setRequestTimeLimit(LOWERED_LIMIT_MS);
      if (trouble) backend.troubles.set(trouble);

      // The home tab at the end closes them all.
      for (const path of [...paths, '/pages/tabbar/home'] as const) {
        await test.step(path, async () => {
          expect(await openByPush(app.page, path, sampleAddress(path, app.origin)), 'it opens').toBe(true);
          await requestsEnded();
          await expectUsable(app);
        });
      }
    });
  }
}
