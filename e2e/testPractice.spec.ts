/*
 * Plays through the question bank as a member would: practising a whole chapter, sitting an exam,
 * taking the daily test and judging single questions. The tests work the pages through the app,
 * while the backend both causes failures on demand and records the requests, from which the
 * hand-ins are read back. Troubles are set just before the step they should hit. What the pages
 * show afterwards, such as the counts on a mode card, is compared with what was sent.
 */
import type { Backend } from '@preview/backend/backend';
import { bankIds, chapterIds } from '@preview/backend/seed/ids';
import { findChapter } from '@preview/backend/world/tests';

import { type App, expect, test } from './support';
import { answerWith, optionOf, restsAt, TIPS_SEEN } from './support/practice';

const CHAPTER = `/pages/test-bank/chapter?testId=${chapterIds.circulation}&topicType=${bankIds.licence}`;
/**
 * Matched against the end of a request's path, so whatever prefix stands before it does not
 * matter.
 */
const HAND_IN = '/test-bank/hand-exam';

/** The letters of each hand-in, as "1 C": the question's number in the chapter, and what was sent for it. */
const handedIn = ({ requests }: Backend, path = HAND_IN) =>
  requests
    .filter((request) => request.path.endsWith(path))
    .map(({ body }) => body?.user_options as { test_id: string; user_option: string }[])
    .map((card) => card.map(({ test_id, user_option }) => `${Number(test_id) - 70_000} ${user_option}`));

const modeCard = (app: App, name: string) => app.role('group', name);

/**
 * Works with whatever number of answers the button shows. The first tap opens the answer card, and
 * the second confirms inside it, so a test that only repeats a refused hand-in must tap the
 * dialog's button alone.
 */
async function handIn(app: App) {
  await app.tap(/^交卷（\d+）题$/);
  await app.tap(app.role('dialog', '答题卡').getByText('提交答案'));
}

test('a member picks a bank, practises a chapter, reads the analyses and redoes what went wrong', async ({
  app,
  backend,
  host,
}) => {
  // Triples the time limit, as the walk through a whole chapter has many steps.
  test.slow();
  await app.start('/pages/test-bank/index', { stored: { analyzeTip: '1' } });
  await app.tap('临床执业医师');
  // Three lists follow one another, from the way of practising to the subject and then the
  // chapter. The entry is found by its text first, because neighbouring entries carry the same
  // button.
  for (const [entry, button] of [
    ['按系统练习', '进入题库'],
    ['内科学', '进入题库'],
    ['循环系统疾病', '开始答题'],
  ] as const) {
    await app.tap(
      app.page.getByTestId('entry').filter({ hasText: entry }).getByRole('button', { name: button }),
    );
  }
  await app.tap('继续刷题');
  await app.tap('我知道啦');

  await answerWith(app, '1/25', 'A');
  // One answer moves the pages on by itself, so changing question 1 from A to C needs a step back
  // first.
  await restsAt(app, '2/25');
  await app.tap('上一题');
  await answerWith(app, '1/25', 'C');
  await answerWith(app, '2/25', 'A');
  await answerWith(app, '3/25', 'C', 'A');
  // Questions 4 to 10 are passed over without an answer. Waiting for each number before swiping
  // makes the seven swipes end at 11.
  for (let number = 4; number <= 10; number++) {
    await restsAt(app, `${number}/25`);
    await app.settled();
    await app.swipe('left');
  }
  await answerWith(app, '11/25', 'B');
  // Questions 1, 2, 3 and 11 have answers, and 25 less 4 leaves 21.
  await expect(app.button('剩余21题')).toBeVisible();
  await handIn(app);

  await expect(app.text('本次报告')).toBeVisible();
  // Question 1 counts with its later answer, question 3 with both letters, and those swiped past
  // are left out. The question's number is its id less 70,000, so 70011 with B reads "11 B".
  expect(handedIn(backend)).toEqual([['1 C', '2 A', '3 C,A', '11 B']]);
  await app.tap('查看错题解析');
  await expect(app.labelled('B T 波高尖，正确答案')).toBeVisible();
  await expect(app.labelled('A P 波消失，选错了')).toBeVisible();

  await host.pressBackKey();
  await expect(modeCard(app, '连续刷题')).toContainText('共25题已答4题错题2题');
  await app.tap(modeCard(app, '连续刷题').getByText('错题重做'));
  // The redo holds just the two questions that went wrong, so its numbers run to 2 and not to 25.
  await answerWith(app, '1/2', 'B');
  await answerWith(app, '2/2', 'D');
  await handIn(app);
  await expect(app.text('本次报告')).toBeVisible();
  await host.pressBackKey();
  // Redoing mends the count of wrong ones, from 2 to 0, and leaves the count of answered ones at
  // 4.
  await expect(modeCard(app, '连续刷题')).toContainText('已答4题错题0题');
});

test('a double tap answers one question, and a refused hand-in can be sent again', async ({
  app,
  backend,
}) => {
  await app.start(`/pages/test-bank/answer?chapterId=${chapterIds.circulation}&mode=0`, {
    stored: TIPS_SEEN,
  });
  await restsAt(app, '1/25');
  // The second tap could land on question 2 as it slides in. The hand-ins below, holding question
  // 1 alone, show that it answered nothing there.
  await app.doubleTap(optionOf(app, 'C'));
  await restsAt(app, '2/25');

  backend.troubles.set('refused', { path: HAND_IN, once: true });
  await handIn(app);
  // A refused hand-in is recorded as well, which is why the final list holds the same card twice.
  await expect.poll(() => handedIn(backend)).toHaveLength(1);
  await app.settled();
  await app.tap(app.role('dialog', '答题卡').getByText('提交答案'));
  await expect(app.text('本次报告')).toBeVisible();
  expect(handedIn(backend)).toEqual([['1 C'], ['1 C']]);
});

test('an exam jumps to a remaining question, and is handed in although one does not load', async ({
  app,
  backend,
  host,
}) => {
  await app.start(CHAPTER, { stored: TIPS_SEEN });
  await app.tap('开始考试');
  await answerWith(app, '1/25', 'C');
  await expect(app.text('T 波高尖')).toBeVisible();
  await app.tap('剩余24题');
  await expect(app.button('第2题 未作答')).toBeVisible();
  // The card opened from the remaining questions leaves out those that have an answer.
  await expect(app.button(/^第1题/)).toBeHidden();
  await app.tap('第15题 未作答');

  await expect(app.text('水冲脉')).toBeVisible();
  // Set once the text of question 15 is on the screen, so that the trouble meets only what is
  // asked for afterwards.
  backend.troubles.set('html', { path: '/post/detail' });
  await answerWith(app, '15/25', 'C');
  await restsAt(app, '16/25');
  await expect(app.text(/^交卷/)).toBeHidden();

  await host.pressBackKey();
  await expect(app.text('尚未提交答案，是否退出?')).toBeVisible();
  await app.tap('取消');
  // Question 16 offers no hand-in, so the way leads back to 15, where the button counts the two
  // answers given.
  await app.tap('上一题');
  await app.tap('交卷（2）题');
  await app.tap('第1题 已作答');
  await expect(optionOf(app, 'C')).toHaveAccessibleName('C II、III、aVF');
  await expect(app.role('dialog', '答题卡')).toBeHidden();
  await handIn(app);
  await expect(app.text('本次报告')).toBeVisible();
  expect(handedIn(backend)).toEqual([['1 C', '15 C']]);
});

test('a daily test whose details fail is handed in, and counts as the check-in', async ({
  app,
  backend,
  host,
}) => {
  // Cutting the list in place shortens the daily test to two questions before the app asks for it.
  findChapter(backend.world.tests, chapterIds.daily(bankIds.licence)).questionIds.length = 2;
  await app.start('/pages/test-bank/index', {
    stored: { ...TIPS_SEEN, testBankData: { topicType: bankIds.licence } },
  });
  await expect(app.text('临床执业医师')).toBeVisible();
  await app.settled();
  backend.troubles.set('refused', { path: '/test-bank/chapter-detail', once: true });
  await app.tap('随机出题');
  // With the details refused the total stays at 0, yet the question's own number still counts up.
  await answerWith(app, '1/0', 'C');
  await answerWith(app, '2/0', 'B');
  await app.tap('交卷');

  await expect(app.pageAt('/pages/test-bank/smart-test-result')).toBeVisible();
  expect(handedIn(backend, '/test-daily/hand-exam')).toEqual([['1 C', '2 B']]);
  await host.pressBackKey();
  await expect(app.text('今日已打卡明天再来吧')).toBeVisible();
});

test('"清空重做" says whether it has cleared', async ({ app, backend }) => {
  // Only the first of the two rounds below is refused, so the same taps must give the failure
  // message and then the success message.
  backend.troubles.set('refused', { path: '/test-bank/clear-wrong', once: true });
  await app.start(CHAPTER);
  for (const words of ['清除失败,请稍后重试', '清除成功']) {
    await app.tapInTurn('清空重做', '确定重来');
    await app.expectToast(words);
  }
});

test('the single mode judges each answer at once, and plays its explanation', async ({ app, host }) => {
  await app.start(CHAPTER);
  await app.tap('开始练习');
  await app.tap('第1题 未作答');
  await answerWith(app, '1/25', 'C');
  await app.tap(app.button('提交答案'));
  await expect(app.labelled('C II、III、aVF，正确答案')).toBeVisible();
  // This also holds when nothing matches, so it stands after the line that waits for the judgement
  // to appear.
  await expect(app.labelled(/选错了$/)).toBeHidden();

  await app.tap('播放视频讲解');
  await expect(app.page.locator('video')).toHaveJSProperty('paused', false);
  // Closes the video and leads back to the question, from where the next one can be reached.
  await host.pressBackKey();
  await app.tap('下一题');
  await answerWith(app, '2/25', 'D');
  await app.tap(app.button('提交答案'));
  await expect(app.labelled('D 出现 U 波，选错了')).toBeVisible();

  await app.tap('返回');
  await app.tap('结束');
  await expect(modeCard(app, '单题练习')).toContainText('已答2题错题1题');
});
