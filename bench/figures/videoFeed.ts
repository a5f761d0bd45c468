/*
 * Swipes through a long video feed and reports the most players that were in the document at once.
 * The backend's first page is served again and again under new ids, which makes a feed of any
 * length from a few videos. An observer in the page keeps the maximum while the loop swipes, and
 * it is read at the end.
 */
import { postIds } from '@preview/backend/seed/ids';

import type { Measure } from '../support/bench';
import { countViews } from '../support/counting';

const PER_PAGE = 4;
const SWIPES = 24;

/** Players are counted at every change of the document, so also half-way through a swipe. */
const measure: Measure = async (bench) => {
  const phone = await bench.phone();
  let pages = 0;
  await phone.page.route(/\/post\/recommend\?.*rule=1/, async (route) => {
    // Whichever page the app asks for, the backend is asked for the first.
    const firstPage = route
      .request()
      .url()
      .replace(/page=\d+/, 'page=1');
    const body = await (await route.fetch({ url: firstPage })).json();
    // Each request takes the next block of ids, 1 to 4, then 5 to 8, so no video appears twice to
    // the app.
    const firstId = pages++ * PER_PAGE + 1;
    const data = body.data.data.map((post: object, place: number) => ({ ...post, id: firstId + place }));
    await route.fulfill({ json: { ...body, data: { data } } });
  });
  await phone.start(`/pages/post/video-feed?postId=${postIds.shortVideo}`);
  await phone.page.locator('video').waitFor();

  // A handle keeps the object alive in the page, so the observer's later changes are still seen
  // when it is read.
  const players = await phone.page.evaluateHandle(() => {
    const seen = { most: 1 };
    const count = () => (seen.most = Math.max(seen.most, document.querySelectorAll('video').length));
    new MutationObserver(count).observe(document.body, { childList: true, subtree: true });
    return seen;
  });
  for (let swipe = 0; swipe < SWIPES; swipe++) {
    await phone.swipe('up');
    await phone.settled();
  }
  const { most } = await players.jsonValue();
  const views = await countViews(phone);
  await phone.close();

  return [
    {
      name: 'Players in the video feed at one time',
      value: most,
      atMost: 1,
      detail: `${SWIPES} swipes through ${pages * PER_PAGE} videos; ${views} views at the end`,
    },
  ];
};

export default measure;
