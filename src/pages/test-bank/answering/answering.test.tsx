/*
 * Drives the answering pages through taps, swipes and the back key, then checks the screen, the
 * store and the requests that reached the preview backend. Slides are counted from 0 and titles
 * from 1, so `swipeTo(2)` shows question 3. Backend troubles delay, refuse or spoil responses, and
 * have to be set before the step that sends the request. Several tests change the seeded question
 * lists first, to reach the end of a practice in a few steps.
 */
import { screen } from '@testing-library/react-native';

import { postChanged } from '@/models/postEvents';
import { TestItem } from '@/models/TestItem';
import { User } from '@/models/User';
import { notice, openDialog } from '@/platform/dialogs';
import { asAddress, back, currentPage, open, restart } from '@/platform/navigation';
import { pressBackKey } from '@/platform/navigation/backKey';
import { VE } from '@/platform/storage';
import { noteChange } from '@/services/changes';
import { loginEnded } from '@/services/request';
import { store } from '@/store';
import { askToLogInAgain } from '@/utils/account/endedLogin';
import { followOutsideLink } from '@/utils/links/followOutsideLink';
import { chapterIds, levelIds } from '@preview/backend/seed/ids';
import { seedHandIn } from '@preview/backend/seed/tests';
import { findQuestion } from '@preview/backend/world/tests';
import { backend, showPage } from '@testing/app';
import { addressInFront, choose, optionOf, questionIdsOf, setUpPractice } from '@testing/practice';
import { dragIn, goBack, happen, pass, sentTo, swipeTo, tap, tapAndWait } from '@testing/steps';

setUpPractice();

const ANSWER = '/pages/test-bank/answer';
const CHAPTER = `${ANSWER}?chapterId=701&mode=0&topicType=1`;
const EXAM = '/pages/test-bank/test-answer?chapterId=701&mode=2';
const HAND_IN = '/test-bank/hand-exam';
const DETAILS = '/test-bank/chapter-detail';

/**
 * One entry for each request to `HAND_IN`, so its length also tells how often the card was sent
 * there.
 */
const handedIn = () => sentTo(HAND_IN).map(({ user_options }) => user_options);
/**
 * The label holds both number and state, as in "第2题 已作答", so one comparison covers which cells are
 * listed and how they are marked.
 */
const cells = () => screen.queryAllByLabelText(/^第\d+题/).map(({ props }) => props.accessibilityLabel);
/**
 * Integer-like keys come out of `Object.keys` in ascending order, not in the order of answering.
 */
const storedIds = () => Object.keys(store.getState().testBank.answerCard);

/**
 * Goes by way of the sheet that `PracticeBar` opens. A daily test has no such sheet and is handed
 * in by tapping "交卷" alone.
 */
async function handIn() {
  await tapAndWait(/^交卷/);
  await tap('提交答案');
}

/**
 * Cuts the seeded list in place, so it must run before the page asks for its questions. A length
 * above the present one would add holes instead of questions.
 */
function shorten(chapterId: number, length: number) {
  questionIdsOf(chapterId).length = length;
}

describe('the answer card', () => {
  test('holds the last choice and all ticks in their order, sorted by question', async () => {
    await showPage(CHAPTER);
    await swipeTo(2);
    // The second B takes the first one back: B, then B,C, then B,C,A, then C,A. The ticks keep the
    // order in which they were made.
    await choose('B', 'C', 'A', 'B');
    await tap('提交答案');
    // Lets the delayed turn after the submission take place, so that it cannot interfere with the
    // swipe back.
    await pass(900);
    await swipeTo(0);
    await choose('A');
    // Choosing A has turned the page, so the test returns to replace that answer with D.
    await swipeTo(0);
    await choose('D');

    // Two questions are on the card, which takes the 25 open ones down to 23.
    expect(screen.getByText('剩余23题')).toBeVisible();
    await handIn();
    expect(handedIn()).toEqual([
      [
        { test_id: '70001', user_option: 'D' },
        { test_id: '70003', user_option: 'C,A' },
      ],
    ]);
    // A successful hand-in stores the report and empties both the chapter and the card.
    expect(store.getState().testBank).toMatchObject({
      answerReport: { correct_count: 1 },
      chapter: { id: '' },
    });
    expect(storedIds()).toEqual([]);
  });

  // Each row is a way of going on after ticking, and none of them presses "提交答案" on the slide. The
  // hand-in must contain A,C regardless.
  test.each([
    ['handed in at once', () => {}],
    ['left by a swipe', () => swipeTo(3)],
    ['left by "上一题"', () => tapAndWait('上一题')],
    [
      'covered by another page',
      async () => {
        // The page stays open underneath, so coming back must find its ticks still there.
        await happen(() => open('/pages/test-bank/checklist'));
        await happen(back);
      },
    ],
  ])('holds the ticks of a question that is %s, without "提交答案"', async (_, goOn) => {
    await showPage(EXAM);
    await swipeTo(2);
    await choose('A', 'C');
    await goOn();
    await handIn();
    expect(handedIn()).toEqual([[{ test_id: '70003', user_option: 'A,C' }]]);
  });

  test('gives up a question whose ticks are all taken back, which is among the remaining ones again', async () => {
    await showPage(CHAPTER);
    await choose('A');
    await swipeTo(2);
    await choose('B');
    // A single tick already puts the question on the card, before any submission.
    expect(storedIds()).toEqual(['70001', '70003']);
    await choose('B');
    // Taking back the last tick removes the whole entry rather than leaving an empty one, while
    // the chapter in the store stays.
    expect([storedIds(), store.getState().testBank.chapter.id]).toEqual([['70001'], '701']);
  });

  test('takes no question without a tick, and is not sent empty', async () => {
    await showPage(CHAPTER);
    await swipeTo(2);
    // No option is ticked here, so the slide's own submit button has to refuse.
    await tap('提交答案');
    expect(notice.get()?.text).toBe('请选择答案后再提交');
    await handIn();
    expect(notice.get()?.text).toBe('您本次还未答题');
    // The empty card is stopped before a request is made, not refused by the server.
    expect(handedIn()).toEqual([]);
  });

  test('gets nothing from the second half of a double tap, which also skips no question', async () => {
    await showPage(CHAPTER);
    await tap(optionOf('A'));
    // At 300 ms the page is still turning, so the second tap must not answer question 2.
    await pass(300);
    await tap(optionOf('A'));
    expect(storedIds()).toEqual(['70001']);

    // Now the next slide is at rest: B answers question 2 and turns to question 3, where A is only
    // a tick.
    await pass(100);
    await choose('B');
    await choose('A');
    await tap('提交答案');
    await pass(200);
    await tap('提交答案');
    await pass(2000);
    // Two taps on the submit button turn one page, from 3 to 4, and not on to 5.
    expect(screen.getByText('4/25')).toBeVisible();
  });

  test('keeps submitted ticks, whatever is tapped before the page turns', async () => {
    await showPage(CHAPTER);
    await swipeTo(2);
    await choose('A', 'C');
    await tap('提交答案');
    // This tap falls between the submission and the delayed turn. If it counted, A would be taken
    // back and only C sent.
    await tap(optionOf('A'));
    await pass(1000);
    expect(screen.getByText('4/25')).toBeVisible();
    await handIn();
    expect(handedIn()).toEqual([[{ test_id: '70003', user_option: 'A,C' }]]);
  });

  test('moves on once after "提交答案", also when the member swipes on at once', async () => {
    await showPage(CHAPTER);
    await swipeTo(2);
    await choose('A');
    await tap('提交答案');
    // The swipe reaches slide 3 before the delayed turn is due. That turn must then lapse, or the
    // title would read 5/25.
    await swipeTo(3);
    await pass(1000);
    expect(screen.getByText('4/25')).toBeVisible();
  });

  test('lists the answered and the visited questions, and jumps to one', async () => {
    await showPage(CHAPTER);
    await swipeTo(1);
    await choose('B');
    await tapAndWait('交卷（1）题');
    // Question 2 is listed as answered and question 3 because the turn led there. Question 1,
    // where the page opened, was neither answered nor swiped to, and is missing.
    expect(cells()).toEqual(['第2题 已作答', '第3题 未作答']);
    await tapAndWait('第2题 已作答');
    expect(screen.getByText('2/25')).toBeVisible();
    // A jump leads back to the slide with its choice intact.
    expect(optionOf('B')).toBeChecked();
  });

  test('belongs to one page, also when a second opens above it', async () => {
    await showPage(CHAPTER);
    await choose('A');
    await happen(() => open(ANSWER, { chapterId: chapterIds.surgery }));
    await choose('B');
    // The store now mirrors the card of the upper page, without the answer given below.
    expect(storedIds()).toEqual([String(questionIdsOf(chapterIds.surgery)[0])]);

    await happen(back);
    // Going back must restore the lower page's card together with its chapter, since both are kept
    // in the one store.
    expect([storedIds(), store.getState().testBank.chapter.id]).toEqual([['70001'], '701']);
    await handIn();
    expect(handedIn()).toEqual([[{ test_id: '70001', user_option: 'A' }]]);
  });
});

// Each row gives an address, the question asked before anything is answered, the hand-in path,
// part of the request body and the address of the report.
describe('each kind of practice', () => {
  const TEST = `${ANSWER}?chapterId=30&isDaily=1&topicType=7`;
  const REPORT = '/pages/test-bank/smart-test-result?reportType=4&chapterId=30&isTeam=';
  const ASKS = '尚未提交答案，是否退出?';

  // prettier-ignore
  test.each([
    [CHAPTER, ASKS, HAND_IN, { mode: '0', chapter_id: '701' }, '/pages/test-bank/result?reportType=1&chapterId=701&mode=0'],
    [EXAM, ASKS, HAND_IN, { mode: '2', chapter_id: '701' }, '/pages/test-bank/result?reportType=1&chapterId=701&mode=2'],
    ['/pages/test-bank/wrong-reform?chapterId=111&mode=0', undefined, HAND_IN, { mode: '0' }, '/pages/test-bank/result?reportType=1&chapterId=111'],
    [TEST, undefined, '/test-daily/hand-exam', { chapter_id: '30', topicType: '7' }, `${REPORT}0`],
    [`${TEST}&isTeam=1`, `组队练习${ASKS}`, HAND_IN, { mode: '0', chapter_id: '30' }, `${REPORT}1`],
    [`${TEST}&isTeam=1&isMockTest=true`, `模考${ASKS}`, HAND_IN, { mode: '0' }, '/pages/test-bank/mock-test-result?testId=7&unitId=30'],
    [`${ANSWER}?type=3&topicType=1`, undefined, '/test-bank/wrong-book/hand-exam', {}, '/pages/test-bank/result?reportType=3'],
    [`${ANSWER}?type=4&topicType=1`, undefined, '/game-test/wrong-book/hand-exam', {}, '/pages/test-bank/result?reportType=3'],
  ])('%s asks %s before it is left unanswered, and has its own hand-in and report', async (address, question, path, body, report) => {
    // With a single question, the daily tests are complete after one answer and offer "交卷" at
    // once.
    shorten(chapterIds.surgery, 1);
    await showPage(address);
    await happen(pressBackKey);
    // Where the row has no question, this expects `undefined`, that is, no dialog at all.
    expect(openDialog.get()).toEqual(question && expect.objectContaining({ content: question }));
    // Without a dialog the back key has already left the page, so it must be opened again;
    // otherwise cancelling is enough.
    if (question) await tapAndWait('取消');
    else await happen(() => open(asAddress(address)));

    await choose('A');
    await happen(pressBackKey);
    // Once there is an answer, every row asks; those without a question of their own use the
    // general one.
    expect(openDialog.get()).toMatchObject({ content: question ?? ASKS });
    await tapAndWait('取消');
    await (address.includes('isDaily') ? tap('交卷') : handIn());
    expect(sentTo(path)).toMatchObject([{ ...body, user_options: [{ user_option: 'A' }] }]);
    expect(addressInFront()).toBe(report);
  });

  test('a wrong-question book numbers its questions anew', async () => {
    await showPage(`${ANSWER}?type=3&topicType=1`);
    // The pattern accepts a total from 20 to 29, while the first number must be exactly 1.
    expect(screen.getByText(/^1\/2\d$/)).toBeVisible();
    expect(sentTo('/test-bank/wrong-book/start')).toHaveLength(1);
  });

  test.each([ANSWER, '/pages/test-bank/test-answer', '/pages/test-bank/wrong-reform'])(
    '%s without a query loads nothing',
    async (address) => {
      await showPage(address);
      // Without a query there is nothing to ask the backend for, so not one request may go out.
      expect(backend().requests).toEqual([]);
    },
  );
});

describe('a slow hand-in', () => {
  async function sendSlowly() {
    await showPage(CHAPTER);
    await choose('A');
    const respond = backend().troubles.set('silent', { path: HAND_IN });
    await handIn();
    // Returns a function and not a promise, because awaiting `sendSlowly` would otherwise deliver
    // the response too early.
    return () => happen(respond);
  }

  test('is sent once, and takes no answer meanwhile', async () => {
    await sendSlowly();
    expect(notice.get()).toEqual({ kind: 'loading', text: '提交中', mask: true });
    await tap('提交答案');
    await choose('B');
    await happen(pressBackKey);
    // The choice of A has turned to question 2, so a B that was taken would show up as a second
    // id. The back key opens no dialog while the request is out.
    expect([handedIn().length, storedIds(), openDialog.get()]).toEqual([1, ['70001'], undefined]);
  });

  test('opens its report only when the page is back on top', async () => {
    const respond = await sendSlowly();
    await happen(() => open('/pages/test-bank/checklist'));
    // The response arrives while another page covers this one; the report must wait and not open
    // above the checklist.
    await respond();
    expect(currentPage().path).toBe('/pages/test-bank/checklist');
    await happen(back);
    expect(currentPage().path).toBe('/pages/test-bank/result');
  });

  test('leaves the next practice alone once its page has closed', async () => {
    const respond = await sendSlowly();
    // `restart` closes the page that is still waiting and begins another practice, which uses the
    // same store.
    await happen(() => restart(ANSWER, { chapterId: chapterIds.surgery }));
    await choose('B');
    await respond();
    // The late response must neither open a report, nor clear the new card, nor store the result
    // of the old one.
    expect([currentPage().path, storedIds().length, store.getState().testBank.answerReport]).toEqual([
      ANSWER,
      1,
      {},
    ]);
  });
});

test('a push that leads to a tab asks before it closes a paper with answers, also one below the front', async () => {
  const tab = '/pages/tabbar/messages';
  const follow = () => happen(() => followOutsideLink(tab, 'server'));
  await showPage(`${ANSWER}?chapterId=30&isDaily=1`);
  await choose('A');
  await happen(() => open('/pages/test-bank/checklist'));
  // Here the paper lies below the checklist and would be closed along with it, so the question
  // must come up already.
  await follow();
  await tapAndWait('取消');
  await goBack();
  expect([currentPage().path, storedIds().length]).toEqual([ANSWER, 1]);
  // The second time the paper itself is in front, and agreeing to leave leads on to the tab.
  await follow();
  await tapAndWait('退出');
  expect(currentPage().path).toBe(tab);
});

test('after a refused hand-in, which says why, the answers can be changed', async () => {
  await showPage(CHAPTER);
  await choose('A');
  backend().troubles.set('refused', { path: HAND_IN, once: true });
  await handIn();
  expect(notice.get()?.text).toBe('系统繁忙，请稍后再试');

  await tapAndWait('关闭');
  // The choice of A had turned the page, so question 1 has to be brought back into view.
  await swipeTo(0);
  await choose('B');
  await handIn();
  // Two requests with one answer each: the changed answer replaces the refused one instead of
  // joining it.
  expect(handedIn()).toEqual(['A', 'B'].map((user_option) => [{ test_id: '70001', user_option }]));
});

test('a hand-in whose response is lost counts no answer twice', async () => {
  await showPage(CHAPTER);
  await choose('A');
  await choose('B');
  backend().troubles.set('halfway', { path: HAND_IN, once: true });
  await handIn();
  await tapAndWait('关闭');
  await tapAndWait('剩余23题');
  await goBack();
  // The server has already counted the 2 answers and has 23 open questions left. Subtracting the
  // card once more would show 21.
  expect(screen.getByText('剩余23题')).toBeVisible();
});

test('further questions are asked for from the third last on, again after a failure, until a page is empty', async () => {
  const pagesAsked = () => sentTo('/test-bank/test-list').map(({ page }) => Number(page));
  shorten(chapterIds.circulation, 15);
  await showPage(CHAPTER);
  await swipeTo(6);
  // Ten questions are loaded at this point, and slot 6 is the fourth last of them, so nothing more
  // is asked for.
  expect(pagesAsked()).toEqual([1]);

  backend().troubles.set('html', { path: '/test-bank/test-list', once: true });
  // Slot 7 is the third last of 10 and asks for page 2, which fails; slot 8 asks for it again.
  // With 15 loaded, slot 12 asks for page 3, which is empty, and slots 13 and 14 ask no more.
  for (const slot of [7, 8, 12, 13, 14]) await swipeTo(slot);
  expect(pagesAsked()).toEqual([1, 2, 2, 3]);
  expect(sentTo('/test-bank/store-test-time')).toEqual([{ chapter_id: '701', mode: '0' }]);
});

test('further questions are waited for only once the last one is answered', async () => {
  await showPage(CHAPTER);
  const respond = backend().troubles.set('silent', { path: '/test-bank/test-list' });
  await swipeTo(9);
  // Reaching the last loaded question sends the request quietly; the notice appears only when an
  // answer wants to go on.
  expect(notice.get()).toBeUndefined();
  await choose('A');
  expect(notice.get()).toEqual({ kind: 'loading', text: '加载中...', mask: false });
  await happen(respond);
  await swipeTo(10);
  expect(screen.getByText('11/25')).toBeVisible();
});

test('a daily test goes on only from an answered question, then to a skipped one, and is handed in once all are answered', async () => {
  shorten(chapterIds.surgery, 2);
  // The details then count more open questions than the list has.
  const respond = backend().troubles.set('silent', { path: DETAILS });
  await showPage(`${ANSWER}?chapterId=30&isDaily=1`);
  // Added after the list was loaded but before the details are answered, so the list has 2
  // questions and the details count 3.
  questionIdsOf(chapterIds.surgery).push(70_001);
  await happen(respond);

  await tap('下一题');
  expect(notice.get()?.text).toBe('请选择一个答案');
  await swipeTo(1);
  await choose('A');
  await tap('下一题');
  expect(notice.get()?.text).toBe('这是最后一题，请交卷');
  // The last question is answered and the first was skipped, so the test jumps back to number 1.
  expect(screen.getByText('1/3')).toBeVisible();
  await choose('A');
  expect(screen.getByText('剩余1题')).toBeVisible();
  // By the details 3 - 2 = 1 question is still open, yet the button follows the list, where both
  // questions are answered.
  expect(screen.getByText('交卷')).toBeVisible();
});

test('a daily test goes on from a ticked question, and sends the ticks that were changed last', async () => {
  // Replaces the whole list in place, with the multiple-choice question 70003 in front of 70001.
  questionIdsOf(chapterIds.surgery).splice(0, Infinity, 70_003, 70_001);
  await showPage(`${ANSWER}?chapterId=30&isDaily=1`);
  await choose('A', 'C');
  await tap('下一题');
  await pass(400);
  await choose('A');
  await swipeTo(0);
  // The ticks were A,C; tapping C takes it away and D is added, which gives A,D.
  await choose('C', 'D');
  await tap('交卷');
  expect(sentTo('/test-daily/hand-exam')).toMatchObject([
    { user_options: [{ user_option: 'A' }, { user_option: 'A,D' }] },
  ]);
});

// In each row the details cannot tell that questions are still open, so the decision must come
// from the list and the card.
test.each([
  ['late', () => backend().troubles.set('silent', { path: DETAILS })],
  ['refused', () => backend().troubles.set('refused', { path: DETAILS })],
  ['of a test taken before', () => seedHandIn(backend().world.tests, 30, { wrongEvery: 2, at: 0 })],
])('a team test whose details are %s is not handed in after its first answer', async (_, prepare) => {
  prepare();
  await showPage(`${ANSWER}?chapterId=30&isDaily=1&isTeam=1`);
  await choose('A');
  // Accepts either title, so that a button which wrongly offered the hand-in would be pressed and
  // noticed below.
  await tap(/^(下一题|交卷)$/);
  expect([handedIn(), notice.get()?.text]).toEqual([[], '请选择一个答案']);
});

test.each([
  [EXAM, '/test-bank/chapter-test-status'],
  ['/pages/test-bank/wrong-reform?chapterId=111&mode=0', '/test-bank/redo-wrong'],
  [`${ANSWER}?type=3&topicType=1`, '/test-bank/wrong-book/list'],
])('%s shows that its first questions are on their way', async (address, path) => {
  backend().troubles.set('silent', { path });
  await showPage(address);
  expect(notice.get()?.text).toBe('加载中...');
});

test('a question without options holds up no daily test', async () => {
  shorten(chapterIds.surgery, 2);
  // Without options the first question can never get on the card, and "下一题" has to pass it
  // unanswered.
  findQuestion(backend().world.tests, questionIdsOf(chapterIds.surgery)[0] ?? 0).options = [];
  await showPage(`${ANSWER}?chapterId=30&isDaily=1`);
  await tap('下一题');
  await pass(400);
  await choose('A');
  expect(screen.getByText('交卷')).toBeVisible();
});

test('the analysis opened right after "提交答案" stays that of the answered question', async () => {
  await showPage(CHAPTER);
  await swipeTo(2);
  await choose('A');
  await tap('提交答案');
  await tap('解析');
  // Remembered while the turn is still pending, then compared after the page has moved to question
  // 4.
  const text = screen.getByText(/^【答案】/).props.children;
  await pass(1000);
  expect(screen.getByText('4/25')).toBeVisible();
  expect(screen.getByText(/^【答案】/).props.children).toBe(text);
});

test('an exam hides its bar only on a question that has not loaded, and tries that one again', async () => {
  await showPage(EXAM);
  backend().troubles.set('refused', { path: '/post/detail', once: true });
  await choose('A');
  // The answer turns to question 2, whose loading was refused, so there is no question for the
  // bar.
  expect(screen.queryByText(/^交卷/)).toBeNull();
  await swipeTo(0);
  expect(screen.getByText('交卷（1）题')).toBeVisible();
  expect(screen.queryByText('解析')).toBeNull();

  backend().troubles.set('refused', { path: '/post/detail', once: true });
  await swipeTo(1);
  // The second attempt has failed as well; pulling the page down makes the third, which succeeds.
  dragIn('/pages/test-bank/test-answer');
  await pass();
  expect(screen.getByText('T 波高尖')).toBeVisible();
  // Question 1 is requested once and question 2 three times, so returning to the loaded first one
  // costs no request.
  expect(sentTo('/post/detail')).toMatchObject(
    ['70001', '70002', '70002', '70002'].map((post_id) => ({ post_id, hide: 'true' })),
  );
});

test.each([
  [CHAPTER, '/test-bank/test-list'],
  ['/pages/test-bank/wrong-reform?chapterId=111&mode=0', '/test-bank/redo-wrong'],
  [EXAM, '/test-bank/chapter-test-status'],
  [`/pages/test-game/answer?id=${levelIds.open}`, '/game-test/game-test-list'],
])('%s keeps its questions whatever the member changes on a page above', async (address, questions) => {
  await showPage(address);
  const asked = sentTo(questions).length;
  await happen(() => open('/pages/test-bank/checklist'), 600);
  noteChange();
  await goBack();
  // The first value guards against a wrong path in the table, for which two counts of 0 would also
  // be equal.
  expect([asked > 0, sentTo(questions).length]).toEqual([true, asked]);
});

test('an announced question changes only its star, and a refused collect is taken back', async () => {
  const isCollected = () => !!screen.queryByRole('button', { name: '收藏', selected: true });
  await showPage(CHAPTER);
  // The announced copy carries index 9, which must not get into the title; only the collected mark
  // is taken over.
  await happen(() =>
    postChanged.tell(TestItem.parseJson({ id: 70_001, is_collected: 1, test_index_info: { test_index: 9 } })),
  );
  expect(isCollected()).toBe(true);
  expect(screen.getByText('1/25')).toBeVisible();

  backend().troubles.set('refused', { path: '/post/un-collect' });
  await tap('收藏');
  // The request did go out, and the star is selected again after the refusal.
  expect([sentTo('/post/un-collect').length, isCollected()]).toEqual([1, true]);
});

test('"提问" shows what others asked first, or opens the composer, but only for the question still in view', async () => {
  await showPage(CHAPTER);
  await tapAndWait('提问');
  expect(screen.getByText(/下壁心梗为什么还要加做右胸导联/)).toBeVisible();
  expect(screen.getByText('仍然提问')).toBeVisible();
  await tapAndWait('关闭');

  const respond = backend().troubles.set('silent', { path: '/test-bank/question-list' });
  await swipeTo(1);
  await tap('提问');
  // Leaves the question before its response arrives, so the late result must not open anything,
  // not even after swiping back.
  await swipeTo(2);
  await happen(respond);
  await swipeTo(1);
  expect(currentPage().path).toBe(ANSWER);
  await tapAndWait('提问');
  // Nothing was asked about this question before, so the second tap opens the composer directly,
  // with the ids of the question and chapter.
  expect(addressInFront()).toBe('/pages/create/new-index?testId=70002&chapterId=701&pageType=3&type=2&id=7');
});

test('"提问" opens no composer above the login when that has ended', async () => {
  loginEnded.hear(askToLogInAgain);
  await showPage(CHAPTER);
  User.token = 'dead';
  await tapAndWait('提问');
  expect(currentPage().path).toBe('/pages/login/index');
});

test('the swipe tip shows until it is dismissed once', async () => {
  // Clears the mark of an earlier dismissal, without which the tip would not show.
  await VE.setStorage('answerTip', undefined);
  await showPage(CHAPTER);
  await tap('我知道啦');
  await happen(() => open(asAddress(EXAM)));
  // The exam is another page but shares the storage key, so one dismissal counts for both.
  expect(screen.queryByText('左右滑动切换前后题目')).toBeNull();
  expect(await VE.getStorage('answerTip')).toBe('1');
});
