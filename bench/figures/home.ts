/*
 * Measures the home page against a plain list of cards: the time to the first card and the slow
 * frames while scrolling. It also counts the cards that a like redraws and the views of a very
 * long feed. Timings are taken on slowed phones and in turns with the plain list, so what the
 * machine itself costs falls on both sides; the counts use phones at full speed.
 */
import type { Bench, Figure, Measure, Phone } from '../support/bench';
import { countViewsAfterScrolling, followRedraws, viewsRatio } from '../support/counting';
import { serveFeed } from '../support/feed';
import { framesWhileScrolling, ratioInTurns, timeToText } from '../support/timing';

const HOME = '/pages/tabbar/home';
const PLAIN_LIST = '/pages/bench/cards';
/** The pinned post. */
const FIRST_CARD = /读胸片不漏诊/;

/**
 * Each call opens a new phone and closes it, so no turn profits from code or data that an earlier
 * one loaded.
 */
const timeFirstCard = (bench: Bench, address: string) => async () => {
  const phone = await bench.phone({ slowed: true });
  const time = await timeToText(phone, address, FIRST_CARD);
  await phone.close();
  return time;
};

/** Starts with so many cards in the feed's first page, and none after it. */
async function startWithCards(phone: Phone, address: string, count: number) {
  await serveFeed(phone, /\/post\/recommend\?/, count);
  await phone.start(address);
  // The second card shows that the feed is there, and not just a single post. It need only be
  // attached, as it may lie below the screen.
  await phone.page.getByTestId('post').nth(1).waitFor({ state: 'attached' });
  await phone.labelled('刷新').waitFor({ state: 'hidden' });
  await phone.settled();
}

async function feedToScroll(bench: Bench, address: string) {
  const phone = await bench.phone({ slowed: true });
  await startWithCards(phone, address, 300);
  return { phone, frames: [] as number[] };
}

/**
 * Slow frames are a share and stalls a plain number: 6 of 400 frames over 50 ms give 1.5 %. A
 * frame over 150 ms is in both.
 */
function slownessOf({ frames }: { frames: number[] }) {
  const over = (ms: number) => frames.filter((frame) => frame > ms).length;
  return { slowPercent: (100 * over(50)) / frames.length, stalls: over(150) };
}

/** 20 seconds each, in turns, so that a busy moment of the machine hits both. */
async function scrolling(bench: Bench): Promise<Figure[]> {
  // Both phones stay open through all turns, and each keeps its own frames, to which every turn
  // adds.
  const feeds = [await feedToScroll(bench, HOME), await feedToScroll(bench, PLAIN_LIST)] as const;
  for (let turn = 0; turn < 10; turn++) {
    for (const { phone, frames } of feeds) frames.push(...(await framesWhileScrolling(phone, 40, 2)));
  }
  for (const { phone } of feeds) await phone.close();
  const [home, plain] = [slownessOf(feeds[0]), slownessOf(feeds[1])];
  // The difference in percentage points, not a ratio: 3.0 % at home against 2.4 % gives 0.6 and is
  // within the limit. It is negative if home does better.
  return [
    {
      name: 'More frames over 50 ms than in a plain list',
      value: home.slowPercent - plain.slowPercent,
      unit: '%',
      atMost: 1,
      detail: `${home.slowPercent.toFixed(1)} % against ${plain.slowPercent.toFixed(1)} %`,
    },
    {
      name: 'Frames over 150 ms',
      value: home.stalls,
      atMost: 0,
      detail: `${plain.stalls} in the plain list`,
    },
  ];
}

async function redrawsByLike(bench: Bench): Promise<Figure> {
  const phone = await bench.phone();
  const redrawsOf = await followRedraws(phone);
  await startWithCards(phone, HOME, 100);
  await phone.scroll(700);
  // Picks the pinned post by its text, wherever it stands in the list, so the tap hits one known
  // card.
  const like = phone.page.getByTestId('post').filter({ hasText: FIRST_CARD }).getByLabel(/赞/);
  const { components, views } = await redrawsOf(() => like.tap(), 'post');
  await phone.close();
  return {
    name: 'Cards redrawn by a like',
    value: views,
    atMost: 1,
    detail: `${components} components in all`,
  };
}

async function viewsOfFeed(bench: Bench, count: number) {
  const phone = await bench.phone();
  await startWithCards(phone, HOME, count);
  return countViewsAfterScrolling(phone, 25);
}

const measure: Measure = async (bench) => {
  // Awaited ahead of the first timing, not within it.
  await bench.exported('bench');
  const firstCard = await ratioInTurns(timeFirstCard(bench, HOME), timeFirstCard(bench, PLAIN_LIST));
  // Thirty times the cards may need a tenth more views at most.
  const [few, many] = [await viewsOfFeed(bench, 100), await viewsOfFeed(bench, 3000)];
  return [
    { name: 'First card at home against a plain list', ...firstCard, atMost: 1.3 },
    ...(await scrolling(bench)),
    await redrawsByLike(bench),
    {
      name: 'Views of 3,000 cards against 100',
      ...viewsRatio(many, few),
      atMost: 1.1,
    },
  ];
};

export default measure;
