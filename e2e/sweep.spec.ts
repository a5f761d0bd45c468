import { accountKeys } from '@preview/accounts';

import { type App, expect, test } from './support';
import { contentOnScreen, followRefusals, followRequests, inRuns, openByPush } from './support/opening';
import { checkedPages, sampleAccount, sampleAddress, wayTo } from './support/samples';

/** The pages of one run lie open above each other, and the runs go side by side. */
const PAGES_IN_A_RUN = 15;
const LOWERED_LIMIT_MS = 150;
/** Above the tabs, so that those too are first drawn in trouble. */
const FIRST_PAGE = '/pages/web-view/index';
/** At the end of a run it closes all pages. */
const HOME = '/pages/tabbar/home';

const troubles = {
  refuses: 'refused',
  'answers HTML': 'html',
  'stops half-way': 'halfway',
  'answers nothing': 'silent',
} as const;

const runs = accountKeys.flatMap((as) => {
  const ofAccount = checkedPages.filter((path) => sampleAccount(path) === as);
  return inRuns(ofAccount, PAGES_IN_A_RUN).map((paths) => ({ as, paths }));
});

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
    await app.start(FIRST_PAGE, { as });

    for (const path of [...paths, HOME] as const) {
      await test.step(path, async () => {
        for (const step of wayTo(path)) {
          if (typeof step === 'string') await app.tap(step);
          else if ('toggle' in step) await app.tap(app.role('switch', step.toggle));
          else if ('box' in step) await app.field(step.box).fill(step.text);
          else await openByPush(app.page, step.open, sampleAddress(step.open, app.origin));
          await requestsEnded();
        }
        await expect.poll(app.address).toContain(path);
        await expect.poll(() => contentOnScreen(app.page)).toBe('something');
        expect(await refusals(), 'refusals').toEqual([]);
        await expectUsable(app);
      });
    }
  });

  for (const [manner, trouble] of Object.entries(troubles)) {
    test(`${name} stand a backend that ${manner}`, async ({ app, backend, host }) => {
      const requestsEnded = followRequests(app.page);
      await app.start(FIRST_PAGE, { as });
      await requestsEnded();
      if (trouble === 'silent') await host.setRequestTimeLimit(LOWERED_LIMIT_MS);
      backend.troubles.set(trouble);

      for (const path of [...paths, HOME] as const) {
        await test.step(path, async () => {
          expect(await openByPush(app.page, path, sampleAddress(path, app.origin)), 'it opens').toBe(true);
          await requestsEnded();
          await expectUsable(app);
        });
      }
    });
  }
}
