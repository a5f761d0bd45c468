/*
 * Counts what the pages of groups and topics do beyond the need: list requests on opening the case
 * tab or returning to a tab, cards redrawn by a like, and the views of a long topic. Each
 * measurement has a phone of its own, so no list that another one loaded can spare it a request.
 * Nothing is timed here.
 */
import type { Bench, Figure, Measure } from '../support/bench';
import { countViewsAfterScrolling, followRedraws, requestsDuring, viewsRatio } from '../support/counting';
import { serveFeed } from '../support/feed';

const CASE_TAB = '/pages/tabbar/case';
/**
 * Any of the three kinds of list counts, so a request from a tab that isn't shown is noticed
 * whichever list it loads.
 */
const CASE_LISTS = /home-list|universities\/post-list|user-followed/;

/**
 * Ids 8 to 17 with the titles 科室1 to 科室10.
 */
const TEN_DEPARTMENTS = Array.from({ length: 10 }, (_, index) => ({
  id: 8 + index,
  title: `科室${index + 1}`,
}));
const withDepartments = { stored: { 'tabbar-selected-desk': TEN_DEPARTMENTS } };

async function caseTabRequests(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone();
  // The start is part of the measured action. With ten departments stored, a limit of 1 means that
  // only the shown tab may load its list.
  const opening = await requestsDuring(
    phone,
    async () => {
      await phone.start(CASE_TAB, withDepartments);
      await phone.page.getByTestId('post').first().waitFor();
    },
    CASE_LISTS,
  );
  // The department's own first load happens here, outside both counts. Only the way back to the
  // list that was already loaded is measured next.
  await phone.tap(phone.role('tab', '科室1'));
  await phone.settled();
  const returning = await requestsDuring(phone, () => phone.tap(phone.role('tab', '推荐')), CASE_LISTS);
  await phone.close();
  return [
    { name: 'List requests of the case tab with ten departments', value: opening, atMost: 1 },
    { name: 'Requests on going back to one of its tabs', value: returning, atMost: 0 },
  ];
}

async function feedTypeRequests(bench: Bench): Promise<Figure> {
  const phone = await bench.phone();
  await phone.start('/pages/tabbar/group');
  await phone.settled();
  // The page has settled on its first feed before this change, so going back finds a feed that was
  // loaded once.
  await phone.tap('最近回复');
  await phone.settled();
  const value = await requestsDuring(phone, () => phone.tap('最新推荐'), /circle\/posts/);
  await phone.close();
  return { name: 'Requests on going back to a group feed type', value, atMost: 0 };
}

/**
 * `testID` names both the cards whose first like is tapped and the components counted, so it must
 * be the one that this page's cards carry.
 */
async function redrawsByLike(bench: Bench, name: string, address: string, testID: string): Promise<Figure> {
  const phone = await bench.phone();
  const redrawsOf = await followRedraws(phone);
  await phone.start(address, withDepartments);
  const like = phone.page.getByTestId(testID).getByLabel('点赞').first();
  await like.waitFor();
  const { components, views } = await redrawsOf(() => like.tap(), testID);
  await phone.close();
  return { name, value: views, atMost: 1, detail: `${components} components in all` };
}

async function viewsOfTopic(bench: Bench, count: number) {
  const phone = await bench.phone();
  await serveFeed(phone, /topic-post-list/, count);
  await phone.start('/pages/topic/index');
  await phone.page.getByTestId('post').first().waitFor();
  return countViewsAfterScrolling(phone, 25);
}

const measure: Measure = async (bench) => {
  // The two lengths run one after the other, before the other measurements. The limit of 1 allows
  // no more views for ten times the posts.
  const [few, many] = [await viewsOfTopic(bench, 100), await viewsOfTopic(bench, 1000)];
  return [
    ...(await caseTabRequests(bench)),
    await feedTypeRequests(bench),
    await redrawsByLike(bench, 'Cards redrawn by a like on the case tab', CASE_TAB, 'post'),
    await redrawsByLike(
      bench,
      'Tiles redrawn by a like in a topic',
      '/pages/topic/detail?topicId=276',
      'post-tile',
    ),
    {
      name: "Views of a topic's 1,000 posts against 100",
      ...viewsRatio(many, few),
      atMost: 1,
    },
  ];
};

export default measure;
