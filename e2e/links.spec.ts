import { pages } from '@/app/pages';
import { crawl } from '@preview/backend/crawl';
import { circleIds } from '@preview/backend/seed/ids';
import { createWorld } from '@preview/backend/world/world';
import { pushTargets } from '@preview/host/panel/pushTargets';

import { expect, test } from './support';
import { contentOnScreen, followRefusals, followRequests, inRuns } from './support/opening';

const LINKS_IN_A_RUN = 20;
/** Every link is opened above this page, and none leads to it. */
const BLANK = '/pages/web-view/index';

const seeded = crawl(createWorld())
  .flatMap(({ record }) => Object.values(record))
  .filter((value) => typeof value === 'string')
  .filter((text) => /^\/?(pages|site)\//.test(text));

const links = [...new Set([...seeded, ...pushTargets.map(([, address]) => address)])].sort();
const toSite = links.filter((link) => link.startsWith('/site/'));
const toPages = links.filter((link) => !toSite.includes(link));

/** A group that has only just been founded, and one that is listed but not open yet. */
const EMPTY_CIRCLES = [circleIds.tiny, circleIds.comingSoon];

const contentOf = (link: string) =>
  EMPTY_CIRCLES.some((id) => link.startsWith('/pages/circle/') && link.endsWith(`=${id}`))
    ? 'an empty list'
    : 'something';

test("the seeded links to the site's pages are served", async ({ backend }) => {
  expect(toSite).not.toEqual([]);
  for (const link of toSite) expect((await backend.app.request(link)).status, link).toBe(200);
});

test('the other seeded links name pages, and only query keys that those read', () => {
  expect(toPages.length).toBeGreaterThan(50);
  for (const link of toPages) {
    const { pathname, searchParams } = new URL(link, 'app://app');
    expect(Object.keys(pages), link).toContain(pathname);
    expect(Reflect.get(pages, pathname).query ?? [], link).toEqual(
      expect.arrayContaining([...searchParams.keys()]),
    );
  }
});

for (const run of inRuns(toPages, LINKS_IN_A_RUN)) {
  test(`the seeded links ${run[0]} to ${run.at(-1)} show something`, async ({ app, host }) => {
    const requestsEnded = followRequests(app.page);
    const refusals = followRefusals(app.page);
    await app.start(BLANK);

    for (const link of run) {
      await test.step(link, async () => {
        // The cards that lead to the skills' banks stand on this page, which also names the banks' tabs.
        if (link.startsWith('/pages/test-bank/skill')) await host.push('/pages/circle/skill');
        await requestsEnded();
        await host.push(link);
        await expect.poll(app.address).not.toMatch(BLANK);
        await requestsEnded();
        await expect.poll(() => contentOnScreen(app.page)).toBe(contentOf(link));
        expect(await refusals(), 'refusals').toEqual([]);
        await host.push('/pages/tabbar/home');
        await host.push(BLANK);
        await expect.poll(app.address).toBe(BLANK);
      });
    }
  });
}
