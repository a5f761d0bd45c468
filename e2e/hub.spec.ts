import { postIds } from '../preview/backend/seed/ids';
import { expect, test } from './support';

const HOME = '/pages/tabbar/home';
const HUB = '/pages/tabbar/issued';
const QUESTIONS = '/pages/tabbar/question-answer';

test('each choice of the publish sheet opens its page', async ({ app }) => {
  await app.start(HOME);
  for (const [choice, address] of [
    ['发动态', '/pages/create/home-create?createType=0&circleId='],
    ['写经验', '/pages/create/home-create?createType=1&circleId='],
    ['记病例', '/pages/create/add-case2?type=16&isHome=true'],
    ['提个问题', '/pages/create/home-create-qtype'],
    ['回答问题', '/pages/circle/invite-answer?initPage=1'],
  ] as const) {
    await app.tap(app.labelled('发布'));
    await app.tap(app.role('dialog').getByText(choice));
    await expect.poll(app.address).toBe(address);
    await app.page.goBack();
    await expect(app.pageAt(HOME)).toBeVisible();
  }
});

test('the publish sheet gives way to the back key, and to the guide for the uncertified', async ({
  app,
  host,
}) => {
  await app.start(HOME, { as: 'uncertified' });
  await app.tap('发布');
  await expect(app.text('发动态')).toBeVisible();
  await host.pressBackKey();
  await expect(app.text('发动态')).toBeHidden();

  await app.tap('发布');
  await app.tap('发动态');
  await expect(app.text(/开始使用/)).toBeVisible();
  await expect(app.text('发动态')).toBeHidden();
  expect(await app.address()).toBe(HOME);
});

test('the hub leads through the host’s two choices to the composer, and its cross leads home', async ({
  app,
  host,
}) => {
  await app.start(HUB);
  await app.tap('写病例');
  await expect(app.text('选择科室圈')).toBeVisible();
  await host.pressBackKey();
  await expect.poll(() => host.hostedScreens()).toEqual([]);

  await app.tapInTurn('提问题', '临床问题', '请选择', '急诊科', '确定');
  await expect.poll(app.address).toBe('/pages/create/new-index?pageType=2&isQATabbar=1&id=10&type=19&pid=4');

  await app.page.goBack();
  await expect.poll(app.address).toBe(HUB);
  await app.tap('关闭');
  await expect.poll(app.address).toBe(HOME);
});

test('a push opens the questions with its post on top, and a second one brings its own into view', async ({
  app,
  host,
}) => {
  const questions = app.pageAt(QUESTIONS);
  await app.start(HOME);
  await expect(app.labelled('发布')).toBeVisible();
  await host.push(`${QUESTIONS}?postId=${postIds.ownPost}`);
  await expect(questions.getByText(/随访了半年/)).toBeInViewport();

  await app.scroll(1500);
  await app.swipe('left');
  await expect(app.role('tab', '热门')).toHaveAttribute('aria-selected', 'true');
  await host.push(`${QUESTIONS}?postId=${postIds.experience}`);
  await expect(questions.getByText(/读胸片不漏诊/)).toBeInViewport();
  await expect(questions.getByText(/随访了半年/)).toHaveCount(0);
});

test('the questions go on page by page, and a pull-down starts them anew', async ({ app, backend }) => {
  const pagesAsked = () => backend.requestsTo('/qa-posts').map(({ query }) => query.page);
  await app.start(QUESTIONS);
  await expect(app.text(/先保命/)).toBeVisible();
  await app.settled();
  const before = pagesAsked().length;

  await app.pullDown();
  await expect.poll(() => pagesAsked().slice(before)).toEqual(['1']);
  await expect(app.text(/先保命/)).toBeVisible();
  await expect(app.labelled('刷新')).toBeHidden();
  await app.scrollToEnd();
  await expect.poll(() => pagesAsked().slice(before)).toContain('2');
});
