import type { Bench, Figure, Measure, Phone } from '../support/bench';
import { countViewsAfterScrolling, followRedraws } from '../support/counting';
import { feedOf } from '../support/feed';

const CASE_TAB = '/pages/tabbar/case';
const CASE_LISTS = /home-list|universities\/post-list|user-followed/;

const TEN_DEPARTMENTS = Array.from({ length: 10 }, (_, index) => ({
  id: 8 + index,
  title: `科室${index + 1}`,
}));
const withDepartments = { stored: { 'tabbar-selected-desk': TEN_DEPARTMENTS } };

async function requestsDuring(phone: Phone, paths: RegExp, action: () => Promise<unknown>) {
  const before = phone.backend.requests.length;
  await action();
  await phone.settled();
  return phone.backend.requests.slice(before).filter(({ path }) => paths.test(path)).length;
}

async function caseTabRequests(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone();
  const opening = await requestsDuring(phone, CASE_LISTS, async () => {
    await phone.start(CASE_TAB, withDepartments);
    await phone.page.getByTestId('post').first().waitFor();
  });
  await phone.tap(phone.role('tab', '科室1'));
  await phone.settled();
  const returning = await requestsDuring(phone, CASE_LISTS, () => phone.tap(phone.role('tab', '推荐')));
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
  await phone.tap('最近回复');
  await phone.settled();
  const value = await requestsDuring(phone, /circle\/posts/, () => phone.tap('最新推荐'));
  await phone.close();
  return { name: 'Requests on going back to a group feed type', value, atMost: 0 };
}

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
  const records = await feedOf(count, phone.origin);
  await phone.page.route(/topic-post-list/, (route) => {
    const isFirst = new URL(route.request().url()).searchParams.get('page') === '1';
    return route.fulfill({ json: { code: 200, data: { data: isFirst ? records : [] } } });
  });
  await phone.start('/pages/topic/index');
  await phone.page.getByTestId('post').first().waitFor();
  return countViewsAfterScrolling(phone, 25);
}

const measure: Measure = async (bench) => {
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
      value: many / few,
      atMost: 1,
      detail: `${many} against ${few}`,
    },
  ];
};

export default measure;
