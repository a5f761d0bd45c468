/*
 * Measures two home pages of posts: how many views a long list keeps against a short one, and how
 * often its end asks for more. On the circle home it also counts redraws by scrolling and by a
 * like. Each measurement opens its own phone and, by `startWithPosts`, replaces the list's answers
 * before the page starts, so the number of posts is known.
 */
import { circleIds } from '@preview/backend/seed/ids';

import type { Bench, Figure, Measure, Phone } from '../support/bench';
import { countViewsAfterScrolling, followRedraws, viewsRatio } from '../support/counting';
import { feedOf } from '../support/feed';

const CIRCLE = {
  name: 'the circle home',
  address: `/pages/circle/index?topicType=${circleIds.ecg}`,
  list: /\/universities\/post-list\?/,
};
const STATION = {
  name: 'the older station home',
  address: `/pages/station/old-index?topicType=${circleIds.english}`,
  list: /\/check-in-recommend-post\?/,
};

type Home = typeof CIRCLE;

/** Starts with so many posts in the first page. No later page is answered; the result counts the requests for them. */
async function startWithPosts(phone: Phone, { address, list }: Home, count: number) {
  const records = await feedOf(count, phone.origin);
  const later = { requests: 0 };
  // Page 1 gets all the records. A request for another page, or one without a `page`, is counted
  // and left hanging, so the list stays in the state of waiting for more.
  await phone.page.route(list, async (route) => {
    if (new URL(route.request().url()).searchParams.get('page') !== '1') later.requests++;
    else await route.fulfill({ json: { code: 200, data: { data: records } } });
  });
  await phone.start(address);
  await phone.page.getByTestId('post').nth(1).waitFor({ state: 'attached' });
  await phone.settled();
  return later;
}

async function redraws(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone();
  const redrawsOf = await followRedraws(phone);
  await startWithPosts(phone, CIRCLE, 100);

  // Goes 400 down and the same 400 back, so the second count starts from the same place as the
  // first. Settling after each step lets what the scroll sets off end within the count.
  async function scrollAwayAndBack() {
    for (const distance of [200, 200, -200, -200]) {
      await phone.scroll(distance);
      await phone.settled();
    }
  }
  // Both are counted whole. A browser has no native driver, and moves or fades a layer by rendering it at each frame.
  const header = await redrawsOf(scrollAwayAndBack, 'sliding-header');
  const bar = await redrawsOf(scrollAwayAndBack, 'circle-bar');

  const thumb = phone.page.getByTestId('post').getByLabel(/赞/).first();
  await thumb.scrollIntoViewIfNeeded();
  const like = await redrawsOf(() => thumb.tap(), 'post');
  await phone.close();
  // The larger of the two numbers is held against the limit of 0, so a redraw of either kind is
  // enough to exceed it.
  return [
    {
      name: 'Header redrawn by scrolling it away and back',
      value: Math.max(header.frames, header.views),
      atMost: 0,
      detail: `its sliding layer ${header.frames}, its contents ${header.views}`,
    },
    {
      name: 'Bar redrawn by the same',
      value: Math.max(bar.frames, bar.views),
      atMost: 0,
      detail: `in ${bar.commits} commits`,
    },
    {
      name: 'Cards redrawn by a like',
      value: like.views,
      atMost: 1,
      detail: `${like.components} components in all`,
    },
  ];
}

async function viewsWith(bench: Bench, home: Home, count: number) {
  const phone = await bench.phone();
  await startWithPosts(phone, home, count);
  return countViewsAfterScrolling(phone, 20);
}

async function views(bench: Bench, home: Home): Promise<Figure> {
  // One after the other, each on its own phone. The limit of 1 below means that ten times the
  // posts may not need a single view more.
  const [few, many] = [await viewsWith(bench, home, 100), await viewsWith(bench, home, 1000)];
  return {
    name: `Views of 1,000 posts against 100 on ${home.name}`,
    ...viewsRatio(many, few),
    atMost: 1,
  };
}

async function requestsAtEnd(bench: Bench, home: Home): Promise<Figure> {
  const phone = await bench.phone();
  const later = await startWithPosts(phone, home, 10);
  // Scrolls until the first request for a later page, but no more than 50 times, or 30,000 pixels.
  // A list that never asks thus ends in an error and not in an endless loop.
  for (let step = 0; later.requests === 0; step++) {
    if (step === 50) throw new Error('The list never asked for its next page.');
    await phone.scroll(600);
  }
  // Far enough up to leave the end, so that the list reports it anew each time.
  for (let event = 0; event < 20; event++) await phone.scroll(event % 2 ? 400 : -400);
  // The request that ended the first loop is in the count too. As it is never answered, a list
  // that waits for it stays at 1, while one that asks at each arrival goes above.
  await phone.close();
  return { name: `Requests by twenty scrolls at the end of ${home.name}`, value: later.requests, atMost: 1 };
}

const measure: Measure = async (bench) => [
  ...(await redraws(bench)),
  await views(bench, CIRCLE),
  await views(bench, STATION),
  await requestsAtEnd(bench, CIRCLE),
  await requestsAtEnd(bench, STATION),
];

export default measure;
