/*
 * Follows what remains after a test has been handed in: the book of mistakes, the collection,
 * exports, reports, rankings and mock exams. Tests start in a chosen bank with the tips already
 * seen, and several use one helper that answers the open test with a single mistake. That fixed
 * mistake is what the expected scores rest on. The seeded world supplies the right letters and the
 * mistakes, and the recorded requests and host calls show what the app really sent.
 */
import { accounts } from '@preview/accounts';
import { bankIds, chapterIds, examIds } from '@preview/backend/seed/ids';
import { findChapter, findQuestion, mistakesOf } from '@preview/backend/world/tests';

import { type App, expect, test } from './support';
import { answerWith, TIPS_SEEN } from './support/practice';

/**
 * The bank is put into storage before the start, so the index page opens in it and nobody has to
 * choose one.
 */
const startInBank = (app: App, topicType: number = bankIds.licence, ios = false) =>
  app.start('/pages/test-bank/index', { ios, stored: { ...TIPS_SEEN, testBankData: { topicType } } });

/** Answers the test that is open, all right but the first question, and hands it in. */
async function sit(app: App) {
  await expect(app.pageAt('/pages/test-bank/answer')).toBeVisible();
  const { tests } = app.backend.world;
  // The id is read from the page's address, because a test put together by the app has no id that
  // the caller could know beforehand.
  const chapterId = Number(/chapterId=(\d+)/.exec(await app.address())?.[1]);
  const { questionIds } = findChapter(tests, chapterId);
  for (const [position, id] of questionIds.entries()) {
    const { correct } = findQuestion(tests, id);
    // The first question gets a wrong letter on purpose: B where the right answer begins with A,
    // and A otherwise. A test of n questions thus ends with n - 1 right.
    const letters = position === 0 ? [correct[0] === 'A' ? 'B' : 'A'] : correct;
    await answerWith(app, `${position + 1}/${questionIds.length}`, ...letters);
  }
  await app.tap('交卷');
  await expect(app.text('答题报告')).toBeVisible();
}

test('a wrong answer is found in the book, practised, reported and deleted', async ({
  app,
  backend,
  host,
}) => {
  const { tests } = backend.world;
  await startInBank(app, bankIds.assistant);
  // Takes a chapter that lies under another one; those without a parent are skipped.
  const chapter = [...tests.chapters.values()].find(
    (one) => one.bankId === bankIds.assistant && one.parentId,
  );
  await app.tap('错题本');
  await expect(app.text('哎呦，暂无内容哦～')).toBeVisible();
  await app.tap('返回');

  await host.push(`/pages/test-bank/answer?chapterId=${chapter?.id}&mode=0`);
  await answerWith(app, '1/25', 'A');
  await app.tapInTurn('交卷（1）题', '提交答案');
  await expect(app.button('第1题 错误')).toBeVisible();
  await app.tapInTurn('返回', '错题本');
  await expect(app.text('错1次')).toBeVisible();

  await app.tap('错题重做');
  // B is wrong as well, as the report's 0 right shows, so the question is still in the book when
  // it comes to deleting it.
  await answerWith(app, '1/1', 'B');
  await app.tapInTurn('交卷（1）题', '提交答案');
  await expect(app.text('正确：0题')).toBeVisible();
  await app.tapInTurn('返回错题本', '更多', '删除');
  await expect(app.text('错题重做')).toBeHidden();
  expect(mistakesOf(tests, accounts.certified.id, bankIds.assistant)).toEqual([]);
});

test('an export after a deletion names exactly the marked questions', async ({ app, backend, host }) => {
  // Read before anything is deleted, since the second mistake is the one that must be left for the
  // export.
  const [, second] = mistakesOf(backend.world.tests, accounts.certified.id, bankIds.licence);
  const exports: string[] = [];
  // Listening starts before the app does, so no export can be missed. The addresses are gathered
  // for the comparison at the end.
  app.page.on(
    'request',
    (request) => void (request.url().includes('/generate-pdf') && exports.push(request.url())),
  );
  await startInBank(app);
  await app.tapInTurn('错题本', '错题下载');
  for (const position of [0, 1]) await app.tap(app.role('checkbox', '勾选').nth(position));
  await app.tapInTurn('更多', '删除');
  // Two questions were marked and one of them is deleted, so the selection must shrink along with
  // the list.
  await expect(app.text('已选1题')).toBeVisible();

  await app.tapInTurn('下载', '题目与答案合并展示', '选择此模式', '下载文档', '打开文档');
  await expect.poll(() => host.callsOf('openDocument')).toHaveLength(1);
  // Decoding turns the escaped brackets back into "wis[]". A single id in the query proves that
  // the deleted question was not sent along.
  expect(exports.map((url) => decodeURI(new URL(url).search))).toEqual([
    `?wis[]=${second?.questionId}&format=1`,
  ]);
});

test('the whole book is exported in the chosen format, shown on an iPhone and mailed', async ({ app }) => {
  await startInBank(app, bankIds.licence, true);
  await app.tapInTurn('错题本', '错题下载', '全选', '下载', '选择此模式');
  await expect(app.role('img', '第1页')).toBeVisible({ timeout: 30_000 });
  // No format is picked here, so the query carries 0, where the merged format of the test before
  // gives 1. Marking everything sends get_all and the bank in place of single ids.
  expect(app.backend.requestsTo('/async-generate-pdf')).toMatchObject([
    { query: { format: '0', get_all: '1', topic_type: '1' } },
  ]);

  await app.tap('发送邮件');
  await app.field('填写邮箱地址').fill('li@example.com');
  // The button that opened the dialog has the same name, so the search is kept to the dialog.
  await app.tap(app.role('dialog').getByRole('button', { name: '发送邮件' }));
  await app.expectToast('已发送到邮箱');
});

test('the collection ends with a word, and opens the analysis among its questions', async ({ app }) => {
  await startInBank(app);
  await app.tap('收藏夹');
  // Each round waits for its page before scrolling to the end. The first scroll brings page two,
  // and the second finds nothing further, which brings up the message.
  for (const pages of [1, 2]) {
    await expect.poll(() => app.backend.requestsTo('/collect-list')).toHaveLength(pages);
    await app.settled();
    await app.scrollToEnd();
  }
  await app.expectToast('没有更多了');
  await app.tap(app.page.getByTestId('question-row').filter({ hasText: '主动脉夹层' }));
  await expect(app.text(/^\d+\/13$/)).toBeVisible();
});

test('a smart test keeps its choices through a failure, and its report comes again from the history', async ({
  app,
  backend,
}) => {
  test.slow();
  await startInBank(app);
  await app.tapInTurn('智能出题', '内科学', '下一步', '呼吸系统疾病', '下一步', '20');
  backend.troubles.set('refused', { path: '/test-daily/smart-test', once: true });
  await app.tap('开始练习');
  // The refused request counts too, so waiting for one proves that the failure has happened before
  // the second try.
  await expect.poll(() => app.backend.requestsTo('/smart-test')).toHaveLength(1);
  await app.settled();
  await app.tap('开始练习');
  await sit(app);
  // Nothing was chosen again after the failure, so the last request shows whether the choices were
  // kept.
  expect(app.backend.requestsTo('/smart-test').at(-1)?.body).toMatchObject({
    system_id_list: [chapterIds.internalMedicine],
    chapter_id_list: [chapterIds.begun],
  });

  // Used right after the hand-in and again from the history, so both ways must show the same
  // report.
  async function expectReport() {
    for (const line of ['正确率 88%', '累计打卡13天', '章节: 呼吸系统疾病'])
      await expect(app.text(line)).toBeVisible();
    await expect(app.button('第1题 错误')).toBeVisible();
  }
  await expectReport();
  await app.tapInTurn('返回', '查看打卡记录', '查看');
  await expectReport();
});

test('a team test goes from its paper to its ranking and poster', async ({ app, host }) => {
  test.slow();
  await startInBank(app);
  await app.tapInTurn('组队答题', '按真题年份出题', '2025年真题', '下一步', '10', '开始练习');
  await expect(app.text('真题年份：2025年真题')).toBeVisible();
  await app.tapInTurn('邀请好友一起答', '开始答题');
  await sit(app);
  // The title carries a date, which is matched by its digits alone so that the test holds on any
  // day.
  expect(await host.callsOf('wechatShareMiniApp')).toMatchObject([
    [{ title: expect.stringMatching(/^【执业医师\d\d\.\d\d】试卷共10题/) }],
  ]);

  await app.tap('保存报告');
  // Ten questions less the one that sit gets wrong.
  await expect(app.role('dialog', '分享海报')).toContainText('正确:9题');
  await app.tap('保存至相册');
  await app.expectToast('保存成功');
  await app.scrollToEnd();
  await expect(app.page.getByTestId('ranked')).toHaveText(['1李思齐答对9题']);
});

test('a mock exam is taken unit by unit, to its report, its answer card and a redo', async ({ app }) => {
  test.slow();
  await startInBank(app);
  await app.tapInTurn('全真模考', '进入模考', '查看答题报告');
  await app.expectToast('请先参与答题');
  expect(await app.address()).toContain(`testId=${examIds.threeUnits}`);

  // Each unit has four questions. After the first, 4 are answered and two start buttons remain;
  // the count is checked before each unit, so it runs 3, 2, 1.
  for (const answered of [4, 8, 12]) {
    await expect(app.button('开始答题')).toHaveCount(4 - answered / 4);
    await app.tap('开始答题');
    await sit(app);
    await expect(app.text(`共回答：${answered}题`)).toBeVisible();
    await app.tap('返回');
  }
  // One mistake in each of three units leaves 9 of 12 right.
  await expect(app.page.getByTestId('own-place')).toContainText('答对9题');

  await app.tapInTurn('查看答题报告', '查看答题卡', '第1题 错误');
  await expect(app.labelled('B 肺功能，正确答案')).toBeVisible();
  await app.tapInTurn('返回', '返回', '再刷一次');
  // Taking the exam again opens all three units anew.
  await expect(app.button('开始答题')).toHaveCount(3);
  await app.tap('返回');
  await expect(app.page.getByTestId('exam-card').first()).toHaveText(
    '执业医师全真模考一共12题3个单元进入模考',
  );
});
