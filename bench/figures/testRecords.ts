/*
 * Checks the quiz for redraws by its clocks and for timers left behind, the wrong-question book
 * for views and redraws, and the mock exams for requests on a second visit. Each check first
 * brings its page to rest, so that loading is not mistaken for the effect it measures. The groups
 * run one after another.
 */
import { bankIds } from '@preview/backend/seed/ids';

import type { Bench, Figure, Measure } from '../support/bench';
import { countViews, followRedraws, followTimers, requestsDuring, viewsRatio } from '../support/counting';
import { repeatRows } from '../support/repeatRows';

const BOOK = `/pages/test-bank/fault?type=${bankIds.licence}`;

async function quiz(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone();
  const redraws = await followRedraws(phone);
  const timers = await followTimers(phone);
  await phone.start('/pages/test-game/index');
  await phone.text('急危重症').waitFor();
  await phone.settled();
  // The baseline is taken at rest on the page that the quiz is later quit to, so both timer counts
  // describe the same place.
  const timersBefore = await timers();

  await phone.tap('急危重症');
  await phone.text('100～120次').waitFor();
  // Nothing is touched for three seconds, so the clocks alone can cause a redraw. The question is
  // already showing, which keeps its arrival out of the count.
  const ticks = await redraws(() => phone.page.waitForTimeout(3000), 'quiz-question');

  // Quits within the pause after an answer.
  await phone.tap('100～120次');
  await phone.tap('关闭');
  await phone.tap('退出');
  // The timers are counted again only once the start page is back and at rest. With 4 before and 5
  // now, the figure is 1.
  await phone.text('急危重症').waitFor();
  await phone.settled();
  return [
    {
      name: 'Question and options redrawn by the quiz’s clocks',
      value: ticks.views,
      atMost: 0,
      detail: `${ticks.components} components in three seconds`,
    },
    { name: 'Timers left after quitting the quiz', value: (await timers()) - timersBefore, atMost: 0 },
  ];
}

/** Scrolls through a book whose one page repeats the seeded questions until it holds `count`. */
async function viewsOfBook(bench: Bench, count: number) {
  const phone = await bench.phone();
  // Set before the page opens, as the book asks for its rows at once.
  await repeatRows(phone, /wrong-book\/list/, count);
  await phone.start(BOOK);
  await phone.page.getByTestId('question-row').first().waitFor();
  // `isVisible()` answers at once, so the list is scrolled until the closing words can be seen and
  // all rows have passed.
  while (!(await phone.text('暂无数据').isVisible())) await phone.scroll(700);
  await phone.settled();
  const views = await countViews(phone);
  await phone.close();
  return views;
}

async function book(bench: Bench): Promise<Figure[]> {
  const views = { few: await viewsOfBook(bench, 50), many: await viewsOfBook(bench, 500) };
  const phone = await bench.phone();
  const redraws = await followRedraws(phone);
  await phone.start(BOOK);
  // This brings up the marks, and it stays outside the count because it may well redraw the rows.
  await phone.tap('错题下载');
  // The limit of 0 covers the marked row too: its mark has to change without redrawing the
  // question.
  const marking = await redraws(() => phone.tap('勾选'), 'question-row');
  return [
    {
      name: 'Views of a wrong-question book after 500 rows against 50',
      ...viewsRatio(views.many, views.few),
      atMost: 1.5,
    },
    {
      name: 'Questions redrawn by marking a row',
      value: marking.views,
      atMost: 0,
      detail: `${marking.components} components`,
    },
  ];
}

async function mockExams(bench: Bench): Promise<Figure> {
  const phone = await bench.phone();
  // The stored topic is in place from the start, so the page opens on the licence bank.
  await phone.start('/pages/test-bank/index', { stored: { testBankData: { topicType: bankIds.licence } } });

  async function requestsOfVisit() {
    await phone.text('全真模考').waitFor();
    // The index page finishes its own requests first; otherwise they would be charged to the
    // visit.
    await phone.settled();
    return requestsDuring(phone, async () => {
      await phone.tap('全真模考');
      await phone.page.getByTestId('exam-card').first().waitFor();
    });
  }
  const first = await requestsOfVisit();
  await phone.tap('返回');
  // The second visit uses the same phone, so whatever the app kept from the first can spare it
  // requests.
  const value = await requestsOfVisit();
  return {
    name: 'Requests of a second visit to the mock exams',
    value,
    atMost: 1,
    detail: `${first} at the first`,
  };
}

const measure: Measure = async (bench) => [
  ...(await quiz(bench)),
  ...(await book(bench)),
  await mockExams(bench),
];

export default measure;
