import { circleIds, topicIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';

const PAGES = [
  { address: '/', before: '问答', choice: '热门' },
  { address: '/pages/tabbar/group', choice: '最近回复' },
  { address: `/pages/topic/index?topicId=${topicIds.ecg}`, choice: '精选' },
  { address: `/pages/station/old-index?topicType=${circleIds.english}`, choice: '最新' },
  { address: `/pages/circle/old-index?topicType=${circleIds.generalPractice}`, choice: '最新' },
];

for (const { address, before, choice } of PAGES) {
  test(`"${choice}" on ${address} stays under the finger that chooses it, though its posts are still to come`, async ({
    app,
    backend,
  }) => {
    await app.start(address);
    if (before) await app.tap(app.role('tab', before));
    await app.settled();
    const chosen = app.text(choice);
    await chosen.scrollIntoViewIfNeeded();
    await app.scroll(120);
    const place = await chosen.boundingBox();
    const release = backend.troubles.set('silent');
    const asked = backend.requests.length;
    await app.tap(chosen);
    await expect.poll(() => backend.requests.length).toBeGreaterThan(asked);
    // A chosen title grows a little.
    expect(Math.abs(((await chosen.boundingBox())?.y ?? 0) - (place?.y ?? 0))).toBeLessThan(5);
    release();
  });
}
