/*
 * Compares a thread of 1,000 comments with one of 20, in the length of a frame while scrolling and
 * in mounted views, and counts the comments that a like or typing redraws. The threads to compare
 * are on slowed phones and stay open together, so their scrolls can be timed in turns. The redraws
 * are counted on a third phone at full speed.
 */
import { postIds } from '@preview/backend/seed/ids';

import type { Measure, Phone } from '../support/bench';
import { countViews, followRedraws } from '../support/counting';
import { framesWhileScrolling, ratioInTurns } from '../support/timing';

/** Short enough for twenty comments not to end on the way. */
const SCROLL = { pixelsPerFrame: 10, seconds: 1 };

/** Opens a thread whose first page repeats the seeded comments until it holds `count`. */
async function openThread(phone: Phone, count: number) {
  await phone.page.route(/\/post\/comment\?/, async (route) => {
    const body = await (await route.fetch()).json();
    const seeded: object[] = body.data.data;
    // Goes round the seeded comments: with three of them, the fourth is the first again. The ids
    // run from 1 to `count`, so no two copies share one.
    const data = Array.from({ length: count }, (_, index) => ({
      ...seeded[index % seeded.length],
      id: index + 1,
    }));
    // With `last_page` at 1 the thread is complete, and no later page joins it while it is
    // measured.
    await route.fulfill({ json: { ...body, data: { data, last_page: 1 } } });
  });
  // Most of these comments are unknown to the backend.
  await phone.page.route(/\/post\/like$/, (route) => route.fulfill({ json: { code: 200, data: [] } }));
  await phone.start(`/pages/bench/comments?postId=${postIds.experience}`);
  await phone.page.getByTestId('comment').first().waitFor();
  return phone;
}

/** The mean length of a frame while scrolling down from a share of the thread's height. */
const frameLength = (phone: Phone, from: number) => async () => {
  await phone.page.getByTestId('comments').evaluate((list, share) => {
    // The list itself or the first view within it whose content is higher than its box. If there
    // is none, nothing is moved.
    const scroller = [list, ...list.querySelectorAll('div')].find(
      (view) => view.scrollHeight > view.clientHeight,
    );
    if (scroller) scroller.scrollTop = scroller.scrollHeight * share;
  }, from);
  await phone.settled();
  const frames = await framesWhileScrolling(phone, SCROLL.pixelsPerFrame, SCROLL.seconds);
  return frames.reduce((sum, frame) => sum + frame) / frames.length;
};

const measure: Measure = async (bench) => {
  const few = await openThread(await bench.phone({ slowed: true }), 20);
  const many = await openThread(await bench.phone({ slowed: true }), 1000);
  // The long thread is scrolled from its middle, with comments on both sides, the short one from
  // its top. Each turn sets the position anew, so the turns don't run on towards the end.
  const scrolling = await ratioInTurns(frameLength(many, 0.5), frameLength(few, 0));
  // Counted after the scrolling, so views mounted on the way are included.
  const views = { few: await countViews(few), many: await countViews(many) };

  const writer = await bench.phone();
  const redrawsOf = await followRedraws(writer);
  await openThread(writer, 1000);
  // The like of the third comment. Only that comment may be drawn again, hence the limit of 1.
  const liking = await redrawsOf(() => writer.labelled('赞这条评论').nth(2).tap(), 'comment');
  await writer.tap('写评论');
  const field = writer.field('有爱互动，说点好听的～');
  await writer.tap(field);
  // Writes the letters one by one, so the limit of 0 holds for three changes of the text together.
  const typing = await redrawsOf(() => field.pressSequentially('abc'), 'comment');

  return [
    {
      name: 'A frame while scrolling 1,000 comments against 20',
      ...scrolling,
      detail: `${scrolling.detail}; ${views.many} views against ${views.few}`,
      atMost: 1.2,
    },
    { name: 'Comments redrawn by a like', value: liking.views, atMost: 1 },
    {
      name: 'Comments redrawn by typing',
      value: typing.views,
      atMost: 0,
      detail: `${typing.components} components for three letters`,
    },
  ];
};

export default measure;
