/*
 * Checks that practising a long chapter costs no more than its neighbouring questions need. The
 * scenarios swipe through an exam, an analysis and the card pages, then count question views,
 * loaded questions, redraws by a tick and community lists. Every swipe is followed by a wait for
 * the question's number, so the counts are taken at a known place. Each scenario closes its phone
 * before the next one opens.
 */
import { accounts } from '@preview/accounts';
import { chapterIds } from '@preview/backend/seed/ids';
import { findChapter, giveAnswer, Mode } from '@preview/backend/world/tests';

import { answerWith, optionOf, restsAt, TIPS_SEEN } from '../../e2e/support/practice';
import type { Bench, Figure, Measure, Phone } from '../support/bench';
import { followRedraws } from '../support/counting';

const LONG = 300;
const SHORT = 20;
/**
 * The number of the question reached, not of the gestures: from question 1, nine swipes lead to
 * question 10.
 */
const SWIPES = 10;

const CIRCULATION = `chapterId=${chapterIds.circulation}`;
const EXAM = `/pages/test-bank/test-answer?chapterId=${chapterIds.long}&mode=2`;

const countOf = (phone: Phone, testID: string) => phone.page.getByTestId(testID).count();

async function start(bench: Bench, address: string, length = LONG) {
  const phone = await bench.phone();
  // Shortens the chapter in the backend, which must happen before the page asks for it. The seeded
  // chapter needs at least `length` questions, since a larger value would leave holes in the
  // array.
  findChapter(phone.backend.world.tests, chapterIds.long).questionIds.length = length;
  await phone.start(address, { stored: TIPS_SEEN });
  await phone.settled();
  return phone;
}

/** Swipes from one question's number to another's. */
async function swipe(phone: Phone, from: number, to: number, length = LONG) {
  // The sign gives the direction. From 1 to 10 the loop waits for 2 up to 10; from 10 to 2 it
  // waits for 9 down to 2. With equal numbers it does not run.
  const step = Math.sign(to - from);
  for (let number = from + step; number !== to + step; number += step) {
    await phone.swipe(step > 0 ? 'left' : 'right');
    await restsAt(phone, `${number}/${length}`);
  }
  await phone.settled();
}

async function requestsToOpen(bench: Bench, length: number) {
  const phone = await start(bench, EXAM, length);
  // Questions come from the post address too, so both kinds of path count as the cost of opening.
  const requests = phone.backend.requests.filter(({ path }) => /test-bank|post\/detail/.test(path));
  await phone.close();
  return requests.length;
}

async function thereAndBack(bench: Bench, address: string) {
  const phone = await start(bench, address);
  await swipe(phone, 1, SWIPES);
  await swipe(phone, SWIPES, 2);
  // Taken on question 2, which has a neighbour on both sides, so up to three views are expected.
  const views = await countOf(phone, 'question');
  // Covers the way there and back. A question loaded again on the return adds to the total and can
  // push it over the limit of 10.
  const loads = phone.backend.requestsTo('/post/detail').length;
  await phone.close();
  return { views, loads };
}

/** The first tick on the third question, a multiple-choice one, with a question loaded on either side. */
async function redrawsOfTick(
  bench: Bench,
  name: string,
  address: string,
  arrive: (phone: Phone) => Promise<void>,
): Promise<Figure> {
  const phone = await bench.phone();
  const redraws = await followRedraws(phone);
  await phone.start(address, { stored: TIPS_SEEN });
  // `arrive` has to leave the phone on the third question; the wait below fails otherwise.
  await arrive(phone);
  await restsAt(phone, '3/25');
  // The browser's `Pressable` renders when it loses the focus, and the button tapped last, on the question before,
  // still has it. A phone's `Pressable` has no such state.
  await phone.page.evaluate('document.activeElement.blur()');
  // The ticked question may redraw itself, hence a limit of 1. Its loaded neighbours should stay
  // as they are.
  const { views, components } = await redraws(() => phone.tap(optionOf(phone, 'B')), 'question');
  await phone.close();
  const detail = `${components} components`;
  return { name: `Questions redrawn by a tick, ${name}`, value: views, atMost: 1, detail };
}

const tickOnAnswerPage = (bench: Bench) =>
  redrawsOfTick(bench, 'answer page', `/pages/test-bank/answer?${CIRCULATION}&mode=0`, async (phone) => {
    await answerWith(phone, '1/25', 'A');
    await answerWith(phone, '2/25', 'A');
  });

const tickOnSinglePage = (bench: Bench) =>
  redrawsOfTick(
    bench,
    'single page',
    `/pages/test-bank/card?${CIRCULATION}&mode=1&isSingle=1`,
    async (phone) => {
      await phone.tap(/^第2题/);
      await answerWith(phone, '2/25', 'A');
      await phone.tap(phone.button('提交答案'));
      await phone.tap('下一题');
      // The fourth question is loaded only once it has been in view.
      await restsAt(phone, '3/25');
      // This chapter has 25 questions, so the length is passed; the default would wait for
      // `4/300`.
      await swipe(phone, 3, 4, 25);
      await swipe(phone, 4, 3, 25);
    },
  );

async function listsAlive(bench: Bench, mode: 'analysis' | 'single'): Promise<Figure> {
  const phone = await bench.phone();
  const { tests } = phone.backend.world;
  const sitting = { memberId: accounts.certified.id, chapterId: chapterIds.long, mode: Mode.single };
  // Every question is answered in the backend before the page opens, so the cards lead to
  // questions that are already done.
  for (const questionId of findChapter(tests, chapterIds.long).questionIds)
    giveAnswer(tests, sitting, { questionId, letters: ['A'] });

  const single = mode === 'single' ? '&isSingle=1' : '';
  await phone.start(`/pages/test-bank/card?chapterId=${chapterIds.long}&mode=1${single}`, {
    stored: TIPS_SEEN,
  });
  await phone.tap(/^第1题/);
  // This scenario does not shorten the chapter, so the wait holds only while the seed has exactly
  // `LONG` questions.
  await restsAt(phone, `1/${LONG}`);
  await swipe(phone, 1, SWIPES);
  // One step back leaves question 9 in view, with 8 and 10 on either side already visited. Three
  // lists may therefore be alive.
  await swipe(phone, SWIPES, SWIPES - 1);
  const value = await countOf(phone, 'community');
  await phone.close();
  return { name: `Community lists after ${SWIPES} questions, ${mode} page`, value, atMost: 3 };
}

const measure: Measure = async (bench) => {
  const exam = await thereAndBack(bench, EXAM);
  const analysis = await thereAndBack(bench, `/pages/test-bank/analyze?chapterId=${chapterIds.long}`);

  // The limit for opening the long exam is itself measured: if 20 questions need 5 requests, 300
  // may need no more than 5.
  return [
    { name: `Question views in an exam of ${LONG}`, value: exam.views, atMost: 3 },
    await tickOnAnswerPage(bench),
    await tickOnSinglePage(bench),
    {
      name: `Requests that open an exam of ${LONG}`,
      value: await requestsToOpen(bench, LONG),
      atMost: await requestsToOpen(bench, SHORT),
      detail: `the goal is the count with ${SHORT}`,
    },
    { name: `Questions loaded over ${SWIPES} and back, exam`, value: exam.loads, atMost: SWIPES },
    { name: `Questions loaded over ${SWIPES} and back, analysis`, value: analysis.loads, atMost: SWIPES },
    await listsAlive(bench, 'analysis'),
    await listsAlive(bench, 'single'),
  ];
};

export default measure;
