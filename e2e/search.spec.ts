/*
 * Searches posts, members, groups and documents from several entrances of the app, and checks what
 * becomes of the list, the text field and the address. A submitted text travels from the field to
 * the backend, whose recorded requests show what arrived. Covered pages can hold the same words,
 * so some matches are looked for within the results page, found by its path.
 */
import { circleIds } from '@preview/backend/seed/ids';

import { type App, expect, test } from './support';

const RESULTS = '/pages/search/search-detail';
const GLOBAL_HINT = '搜动态/病例/人';

/**
 * Finds visible cards and is looked up anew at each use, so it follows the list as it changes.
 */
const cards = (app: App) => app.shown('post');

/**
 * The tap touches the field as a finger would, then `fill` replaces its whole text and Enter
 * submits it.
 */
async function submit(app: App, hint: string, text: string) {
  await app.tap(app.field(hint));
  await app.field(hint).fill(text);
  await app.field(hint).press('Enter');
}

test('a text with signs reaches the server unchanged, joins the history, and "清空" empties that', async ({
  app,
}) => {
  // Unencoded, these signs would break a query: the & alone would end the text after "5%葡萄糖 A".
  const text = '5%葡萄糖 A&B #1 ?+💉';
  await app.start();
  await app.tap('搜问题/用户/动态');
  await expect(app.field(GLOBAL_HINT)).toBeFocused();
  await submit(app, GLOBAL_HINT, text);
  await expect(app.text('哎呦，暂无内容哦～')).toBeVisible();
  expect(app.sentTo('/search/home')).toEqual([{ type: '1', search_content: text, page: '1' }]);

  await app.tap('返回');
  await expect(app.button(text)).toBeVisible();
  await expect(app.field(GLOBAL_HINT)).toHaveValue(text);
  await app.tap('清空历史搜索');
  await expect(app.button(text)).toBeHidden();
  await app.tap('取消');
  await expect(app.text('搜问题/用户/动态')).toBeVisible();
});

test('five tabs, with a like, a follow and a refused follow', async ({ app, backend }) => {
  await app.start(`${RESULTS}?content=规培`);
  await app.tap(app.role('tab', '用户'));
  // With `once` the first follow is refused, and the second, identical tap goes through.
  backend.troubles.set('refused', { path: '/user/follow', once: true, message: '操作太频繁' });
  const member = app.role('link', /规培生小杜/);
  await app.tap(member.getByText('+ 关注'));
  await app.expectToast('操作太频繁');
  await app.tap(member.getByText('+ 关注'));
  await app.expectToast('关注成功');
  await expect(member.getByText('已关注')).toBeVisible();

  for (const title of ['问答', '病例', '经验']) await app.tap(app.role('tab', title));
  // Scrolling may request further pages, so the first pages alone show which tabs loaded, and in
  // which order: 用户 is type 2, 问答 4, 病例 3 and 经验 5.
  const firstPages = () => app.sentTo('/search/home').filter(({ page }) => page === '1');
  await expect.poll(() => firstPages().map(({ type }) => type)).toEqual(['1', '2', '4', '3', '5']);

  const like = cards(app).last().getByLabel('点赞');
  // Read before the tap: a card that shows 12 must show 13 afterwards.
  const likes = Number(await like.textContent());
  await app.tap(like);
  await expect(cards(app).last().getByLabel(/赞/)).toHaveText(String(likes + 1));
});

test('editing shows the history, and "取消" brings back the first text at "全部"', async ({ app }) => {
  await app.start(`${RESULTS}?content=心电图`);
  await app.tap(app.field(GLOBAL_HINT));
  await expect(cards(app)).toHaveCount(0);
  await app.tap(app.button('夜班'));
  await expect(app.field(GLOBAL_HINT)).not.toBeFocused();
  await expect(cards(app).first()).toContainText('夜班');
  await app.tap(app.role('tab', '问答'));

  await app.tap(app.field(GLOBAL_HINT));
  await app.tap(app.labelled('清空'));
  await expect(app.field(GLOBAL_HINT)).toHaveValue('');
  // Cancelling goes back to the address's 心电图, past the 夜班 that was searched in between.
  await app.tap('取消');
  await expect(app.field(GLOBAL_HINT)).toHaveValue('心电图');
  await expect(app.role('tab', '全部')).toHaveAttribute('aria-selected', 'true');
  await expect(cards(app).first()).toContainText('心电图');
});

test('a double tap on "取消" does not edit again', async ({ app }) => {
  await app.start(`${RESULTS}?content=房颤&type=2&showHistory=0`);
  await app.tap(app.field('输入想问的问题'));
  await app.doubleTap(app.button('取消'), { gap: 200 });
  // A second edit could begin late, and without this wait the next check could pass before it.
  await app.settled();
  await expect(app.button('取消')).toBeHidden();
});

test('a question is found from the Q&A tab', async ({ app }) => {
  await app.start('/pages/tabbar/question-answer');
  await app.tap('搜个答案');
  await submit(app, '输入想问的问题', '房颤抗凝');
  await app.tap(app.pageAt(RESULTS).getByText(/房颤/).first());
  await expect.poll(app.address).toContain('/pages/post/user-question?postId=');
  expect(app.sentTo('/home-history')).toEqual([]);
});

test('a document is found from the library', async ({ app }) => {
  await app.start('/pages/clinic/medicalData');
  await app.tap('搜索');
  await submit(app, '搜资料', '抗菌');
  await app.tap(app.pageAt(RESULTS).getByText('急诊抗菌药物使用速查表'));
  await expect.poll(app.address).toContain('/pages/clinic/medicalDetails?id=');
});

test('a group is found and opened', async ({ app }) => {
  await app.start('/pages/tabbar/group');
  await app.tap('搜索');
  const results = app.pageAt('/pages/search/search-group');
  // The list is filled before anything is searched, so the single link after 夜班 shows that the
  // text filters it.
  await expect(results.getByText('心电图每日一读')).toBeVisible();
  await submit(app, '搜小组', '夜班');
  await expect(results.getByRole('link')).toHaveCount(1);
  await app.tap(results.getByText('急诊夜班互助组'));
  await expect.poll(app.address).toContain(`=${circleIds.nightShift}`);
});

test('a case is found and opened', async ({ app }) => {
  await app.start('/pages/search/search-case');
  await submit(app, '搜病例', '胸痛');
  await app.tap(cards(app).getByText(/胸痛/).first());
  await expect.poll(app.address).toContain('/pages/post/illness-case');
});

test("a group's document is found and opened", async ({ app }) => {
  await app.start(`/pages/group/medicalData?topicType=${circleIds.ecg}`);
  await app.tap('搜索');
  await expect(app.field('搜组内资料')).toBeFocused();
  await expect(app.text('历史搜索')).toBeVisible();
  await submit(app, '搜组内资料', '心电图');
  await app.tap(
    app
      .pageAt('/pages/search/search-circle-data')
      .getByText(/心电图/)
      .first(),
  );
  await expect.poll(app.address).toMatch(/^\/pages\/clinic\/medicalDetails\?id=\d+$/);
  // The group's id enters as `topicType` in the address and leaves as text in `check_info_id`.
  expect(app.sentTo('/datum/search')[0]).toEqual({
    name: '心电图',
    cate_id: '',
    check_info_id: String(circleIds.ecg),
    page: 1,
  });
});

test("on the live page a slow response does not replace the newer text's", async ({ app, backend }) => {
  await app.start('/pages/search/index');
  // Holds back the answer to the first search until `release` is called.
  const release = backend.troubles.set('silent', { path: '/search/home', once: true });
  await app.tap(app.button('夜班'));
  // The trouble strikes once, so the request for 夜班 has to arrive before 低钠 is typed, or the wrong
  // search could be held back.
  await expect.poll(() => app.sentTo('/search/home')).toHaveLength(1);
  await app.field(GLOBAL_HINT).fill('低钠');
  await expect(cards(app).first()).toContainText('低钠');

  // The wait begins before the release, or the answer could pass unnoticed. The address carries
  // the text percent-encoded.
  const late = app.page.waitForResponse((response) => response.url().includes(encodeURIComponent('夜班')));
  release();
  await late;
  // Gives a late answer the time to be drawn, so that the checks below would notice it.
  await app.settled();
  await expect(cards(app).first()).toContainText('低钠');
  await expect(cards(app).filter({ hasNotText: '低钠' })).toHaveCount(0);
  await app.tap('取消');
  await expect(app.text('历史搜索')).toBeVisible();
});
