/*
 * Counts the requests, redraws and views of the search, on its results page and on the live page
 * that searches while one types. `showResults` brings either page to a settled list of cards, and
 * the checks build on that state. The checks run in turn, each on a fresh phone.
 */
import type { Bench, Figure, Measure, Phone } from '../support/bench';
import { countViewsAfterScrolling, followRedraws, viewsRatio } from '../support/counting';
import { serveFeed } from '../support/feed';

const RESULTS = '/pages/search/search-detail?content=心';
const LIVE = '/pages/search/index';
const SEARCH = /search\/home\?/;

/**
 * Only first pages count, so that loading more of one tab is not taken for another search. A
 * search that fills three tabs at once would give 3.
 */
const firstPagesAsked = ({ backend }: Phone) =>
  backend.requests.filter(({ path, query }) => path.endsWith('/search/home') && query.page === '1').length;

async function showResults(phone: Phone, address: string) {
  await phone.start(address);
  // The results address carries its term already; the live page needs it typed.
  if (address === LIVE) await phone.page.getByRole('textbox').fill('心');
  await phone.page.getByTestId('post').first().waitFor();
  await phone.settled();
}

async function tabsAsked(bench: Bench): Promise<Figure> {
  const phone = await bench.phone();
  await showResults(phone, RESULTS);
  const value = firstPagesAsked(phone);
  await phone.close();
  return { name: 'Tabs that a search asks for', value, atMost: 1 };
}

async function liveTyping(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone();
  const redrawsOf = await followRedraws(phone);
  await showResults(phone, LIVE);
  // The opening search has asked for a first page as well, so it is subtracted later.
  const before = firstPagesAsked(phone);
  // Refused, so that no response accounts for a redraw.
  phone.backend.troubles.set('refused', { path: '/search/home' });
  const { views, components } = await redrawsOf(async () => {
    // The wait is set up before the typing, or a quick response could be missed. The ten
    // characters take about 300 ms at 30 ms each.
    const responded = phone.page.waitForResponse(SEARCH);
    await phone.page.keyboard.type('电图上的后壁心肌梗死', { delay: 30 });
    await responded;
  }, 'post');
  const requests = firstPagesAsked(phone) - before;
  await phone.close();
  return [
    { name: 'Requests for ten characters typed into the live search', value: requests, atMost: 1 },
    { name: 'Cards redrawn by them', value: views, atMost: 0, detail: `${components} components in all` },
  ];
}

async function viewsOf(bench: Bench, address: string, count: number) {
  const phone = await bench.phone();
  // The feed must be served before the page opens, as its first search already draws on it.
  await serveFeed(phone, SEARCH, count);
  await showResults(phone, address);
  // Both sizes are scrolled by the same amount, so the ratio shows what the length of the feed
  // alone adds.
  return countViewsAfterScrolling(phone, 15);
}

async function viewGrowth(bench: Bench, name: string, address: string): Promise<Figure> {
  const few = await viewsOf(bench, address, 100);
  const many = await viewsOf(bench, address, 1000);
  return { name, ...viewsRatio(many, few), atMost: 1.2 };
}

const measure: Measure = async (bench) => [
  await tabsAsked(bench),
  ...(await liveTyping(bench)),
  await viewGrowth(bench, 'Views of 1,000 search results against 100', RESULTS),
  await viewGrowth(bench, 'The same in the live search', LIVE),
];

export default measure;
