import { circleIds, topicIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';

const PAGES = [
  { address: '/', before: '问答', tab: '热门' },
  { address: `/pages/topic/index?topicId=${topicIds.ecg}`, tab: '精选' },
  { address: `/pages/station/old-index?topicType=${circleIds.english}`, tab: '最新' },
  { address: `/pages/circle/old-index?topicType=${circleIds.generalPractice}`, tab: '最新' },
];

for (const { address, before, tab } of PAGES) {
  test(`a tab of ${address} stays under the finger that chooses it, though its posts are still to come`, async ({
    app,
    backend,
  }) => {
    await app.start(address);
    if (before) await app.tap(app.role('tab', before));
    await app.settled();
    await app.scroll(120);
    const chosen = app.role('tab', tab);
    const place = await chosen.boundingBox();
    const release = backend.troubles.set('silent');
    await app.tap(chosen);
    await expect(chosen).toHaveAttribute('aria-selected', 'true');
    expect(await chosen.boundingBox()).toEqual(place);
    release();
  });
}
