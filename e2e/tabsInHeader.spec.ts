/*
 * Checks that tapping a tab title does not move the title itself, while the rows it asks for are
 * held back and again once they have come. One test is made per page address. Each scrolls a
 * little first and takes the title's height on the screen as the measure for both later checks.
 */
import { circleIds, postIds, topicIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';

const PAGES = [
  { address: '/', before: '问答', choice: '热门' },
  { address: '/pages/tabbar/group', choice: '最近回复' },
  { address: `/pages/topic/index?topicId=${topicIds.ecg}`, choice: '精选' },
  { address: `/pages/station/old-index?topicType=${circleIds.english}`, choice: '最新' },
  { address: `/pages/circle/old-index?topicType=${circleIds.generalPractice}`, choice: '最新' },
  { address: `/pages/post/illness-case-new?id=${postIds.structuredCase}`, choice: '看作者' },
];

for (const { address, before, choice } of PAGES) {
  test(`"${choice}" on ${address} stays under the finger that chooses it, before and after its rows have come`, async ({
    app,
    backend,
  }) => {
    await app.start(address);
    if (before) await app.tap(app.role('tab', before));
    await app.settled();
    const chosen = app.text(choice);
    await chosen.scrollIntoViewIfNeeded();
    await app.scroll(120);
    // A title that is gone has no box. NaN then fails the comparison, so a vanished title cannot
    // pass as one that stayed.
    const top = async () => (await chosen.boundingBox())?.y ?? Number.NaN;
    const place = await top();
    // A chosen title grows a little.
    const hasStayed = async () => expect(Math.abs((await top()) - place)).toBeLessThan(5);
    const release = backend.troubles.set('silent');
    const asked = backend.requests.length;
    await app.tap(chosen);
    // Measuring before the tap has led to a request could catch the page still unchanged.
    await expect.poll(() => backend.requests.length).toBeGreaterThan(asked);
    await hasStayed();
    release();
    await app.settled();
    await hasStayed();
  });
}
