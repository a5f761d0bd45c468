/*
 * Checks the recruitment pages for views that grow with the list, redraws that spread beyond the
 * carousel, and extra requests from a filter. Each check opens its own phone, and the checks run
 * in sequence.
 */
import type { Bench, Figure, Measure } from '../support/bench';
import { countViews, followRedraws, requestsDuring, viewsRatio } from '../support/counting';
import { repeatRows } from '../support/repeatRows';

const LIST = '/pages/recruit/list';

/** The views that the list holds once it has been scrolled through this many projects. */
async function viewsAfter(bench: Bench, count: number) {
  const phone = await bench.phone();
  // The longer answer must be in place before the page asks for its projects.
  await repeatRows(phone, /hp\/project-list/, count);
  await phone.start(LIST);
  await phone.page.getByTestId('project').first().waitFor();
  // The closing words appear only at the end of the list, so the views are counted after all
  // `count` projects have gone by.
  while ((await phone.text('暂无更多数据 ～').count()) === 0) await phone.scroll(1500);
  await phone.settled();
  return countViews(phone);
}

async function carouselTurn(bench: Bench): Promise<Figure> {
  const phone = await bench.phone();
  const redraws = await followRedraws(phone);
  await phone.start('/pages/recruit/open');
  await phone.page.getByTestId('project').first().waitFor();
  // Nothing is tapped here: the carousel moves on by itself, and the action lasts until this link
  // shows.
  const turn = () => phone.role('link', /怎样把项目推荐给患者/).waitFor();
  const { components, outside } = await redraws(turn, 'problems');
  return {
    name: 'Components redrawn outside the carousel by a turn',
    value: outside,
    atMost: 0,
    detail: `${components} in all`,
  };
}

async function filterRequests(bench: Bench): Promise<Figure> {
  const phone = await bench.phone();
  await phone.start(LIST);
  await phone.tap('招募状态');
  // Whatever opening the filter sets off is finished before the count starts, leaving only the
  // requests of the choice itself.
  await phone.settled();
  const value = await requestsDuring(phone, () => phone.tap(phone.button('招募中')));
  return { name: 'Requests sent by choosing a filter', value, atMost: 1 };
}

const measure: Measure = async (bench) => {
  const [few, many] = [await viewsAfter(bench, 20), await viewsAfter(bench, 200)];
  return [
    {
      name: 'Views of 200 loaded projects against 20',
      ...viewsRatio(many, few),
      atMost: 1.5,
    },
    await carouselTurn(bench),
    await filterRequests(bench),
  ];
};

export default measure;
