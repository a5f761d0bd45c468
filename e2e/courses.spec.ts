/*
 * Follows a member through the video courses: finding one, watching lessons, buying by WeChat or
 * through the App Store, seeking in the player, and reading articles. The host is told how a
 * payment shall end and records the calls it gets, while app.sentTo yields what went to the
 * server, so a purchase can be checked on both sides. Time and pause are read from the page's
 * video element, and whatever needs the player's controls goes through withControls, which may run
 * its step more than once.
 */
import { chapterIds, courseIds, lessonIds } from '@preview/backend/seed/courses';

import { type App, expect, test } from './support';

const INTRO = '/pages/course/courseIntro';
const LESSON = '/pages/course/courseDetail';
const FOR_SALE = `${INTRO}?courseId=${courseIds.forSale}`;
const TITLE = '呼吸 & 危重症：血气与读片';
const BUY = '购买课程¥129.00';
const REST_MS = 200;

/**
 * The title goes into the pattern unescaped, so it must be free of special characters. A beginning
 * is enough, as the row's name goes on with other text.
 */
const row = (app: App, title: string) => app.role('link', new RegExp(`^${title}`));

const position = (app: App) =>
  app.page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);

const isPaused = (app: App) => app.page.locator('video').evaluate((video: HTMLVideoElement) => video.paused);

/** Long enough for the player to have reported it. */
const playsOn = (app: App) => expect.poll(() => position(app)).toBeGreaterThan(1);

/** The controls hide by themselves after five seconds, which a busy machine may need for one step. */
const withControls = (app: App, step: () => Promise<void>) =>
  expect(async () => {
    // The picture is tapped only when the controls are away. Their sign is a button whose name
    // ends in 全屏, which full screen needs too, since steps are also made there. The 2-second
    // limits end a failed attempt early, so that toPass can begin another.
    if (await app.button(/全屏$/).isHidden()) await app.tapAt({ x: 300, y: 90 });
    await expect(app.button(/全屏$/)).toBeVisible({ timeout: 2000 });
    await step();
  }).toPass();

const pressControl = (app: App, label: string) =>
  withControls(app, () => app.button(label).tap({ timeout: 2000 }));

/**
 * The target replaces one coordinate of the dot's centre: { x: 119 } moves it only across, { y:
 * 580 } only down. The box is measured in every attempt, so a repeated drag starts where the last
 * one left the dot.
 */
async function dragDot(app: App, to: { x: number } | { y: number }, seconds: number) {
  await withControls(app, async () => {
    const dot = await app.labelled('播放进度').boundingBox({ timeout: 2000 });
    if (!dot) throw new Error('The dot has gone.');
    const from = { x: dot.x + dot.width / 2, y: dot.y + dot.height / 2 };
    await app.drag(from, { ...from, ...to }, REST_MS);
    await expect.poll(() => position(app), { timeout: 2000 }).toBeCloseTo(seconds, 1);
  });
}

test('from the home tab to a course, a free lesson, and by a locked one back to the introduction', async ({
  app,
}) => {
  await app.start('/pages/tabbar/home');
  await app.tap('视频课');
  await app.tap(TITLE);
  await expect(app.text('2026年11月-2027年03月 24节课')).toBeVisible();
  const ratios = () =>
    app
      .labelled('课程介绍图')
      .evaluateAll((views) => views.map((view) => (view.clientHeight / view.clientWidth).toFixed(2)));
  await expect.poll(ratios).toEqual(['0.75', '0.75', '3.00']);

  await app.tap('免费试听');
  await app.tap('六步读懂一张血气单');
  await playsOn(app);
  await expect(row(app, '六步读懂')).toContainText('正在学习中');
  await app.tap('呼吸性酸中毒');
  await expect(app.role('heading', '呼吸性酸中毒')).toBeVisible();
  await playsOn(app);
  // Changing from the first free lesson to the second has sent nothing. The record expected below
  // is the only one, as toMatchObject also compares the length of an array.
  expect(app.sentTo('/update-progress')).toEqual([]);

  await app.tap('阴离子间隙与混合型失衡');
  await expect.poll(app.address).toBe(FOR_SALE);
  await expect.poll(() => isPaused(app)).toBe(true);
  await expect
    .poll(() => app.sentTo('/update-progress'))
    .toMatchObject([{ kc_lesson_id: lessonIds.secondFree }]);
});

test('a WeChat purchase is cancelled, then paid by a double tap, and the course is the member’s', async ({
  app,
  host,
}) => {
  await app.start(FOR_SALE, { host: { payment: 'cancel' } });
  await app.settled();
  await app.tap(BUY);
  await app.expectToast('取消支付');

  await host.set({ payment: 'success' });
  await app.doubleTap(app.button(BUY));
  await expect(app.text('支付结果')).toBeVisible();
  // One call is the cancelled payment, the other is all that the double tap caused.
  expect(await host.callsOf('wechatPay')).toHaveLength(2);
  await app.tap('查看课程');
  await expect(app.role('heading', TITLE)).toBeVisible();
  await expect(row(app, '血气分析')).toContainText('全部课程4节');

  await host.pressBackKey();
  await host.pressBackKey();
  await expect(app.pageAt(INTRO).getByRole('button', { name: '查看课程' })).toBeVisible();
  await expect(app.text('免费试听')).toBeHidden();
});

test('a payment of which WeChat says nothing is found when the member is back', async ({ app, host }) => {
  await app.start(FOR_SALE, { host: { payment: 'unreported' } });
  await app.settled();
  await app.tap(BUY);
  await expect.poll(() => host.callsOf('wechatPay')).toHaveLength(1);
  await host.leaveApp();
  await host.returnToApp();
  await expect(app.text('支付结果')).toBeVisible();
  await app.tap('返回');
  await expect(app.button('查看课程')).toBeVisible();
});

test('an App Store purchase that is never answered starts no second one, and the page can be left', async ({
  app,
  host,
}) => {
  await app.start(FOR_SALE, { ios: true, host: { payment: 'silence' } });
  await app.settled();
  await app.doubleTap(app.button(BUY));
  await expect(app.text('支付中')).toBeVisible();
  await app.tap(BUY);
  await app.tap('返回');
  await expect(app.text('支付中')).toBeHidden();
  expect(app.sentTo('/course-apple-pay')).toHaveLength(1);
  expect(await host.callsOf('payForProduct')).toHaveLength(1);
});

test('an App Store receipt whose check gets no answer is sent again, with one order', async ({
  app,
  backend,
  host,
}) => {
  await app.start(FOR_SALE, { ios: true });
  await app.settled();
  backend.troubles.set('html', { path: '/receipts/valid', once: true });
  await app.tap(BUY);
  await app.expectToast('网络异常，请稍后重试');
  await app.tap(BUY);
  await expect(app.text('支付结果')).toBeVisible();

  // The second check must carry the same receipt as the one that got no answer. Although the buy
  // button was tapped twice, there is one order and one call to the store.
  const [first, second] = app.sentTo('/receipts/valid');
  expect(second).toEqual(first);
  expect(app.sentTo('/course-apple-pay')).toHaveLength(1);
  expect(await host.callsOf('payForProduct')).toEqual([[`course.${courseIds.forSale}`]]);
});

test('a lesson is played, paused, sought, shown in full screen, switched and left', async ({ app, host }) => {
  test.slow();
  await app.start(`/pages/course/chapterDetail?chapterId=${chapterIds.heartFailure}&title=心力衰竭`);
  // Its video is 30 seconds long.
  await app.tap('左心衰与右心衰的表现');
  await playsOn(app);
  await app.doubleTap(app.labelled('视频画面'));
  await expect(app.button('继续播放')).toBeVisible();
  await expect.poll(() => isPaused(app)).toBe(true);

  await dragDot(app, { x: 119 }, 3);
  // Of the 300 px of this drag 275 count, and at half weight: 275 / 2 / 390 × 30 ≈ 10.58 s. Added
  // to the 3 s reached before, that gives about 13.58 s.
  await app.drag({ x: 60, y: 50 }, { x: 360, y: 50 }, REST_MS);
  await expect.poll(() => position(app)).toBeCloseTo(3 + (275 / 2 / 390) * 30, 1);

  const box = app.page.getByTestId('video-box');
  await pressControl(app, '全屏');
  await expect.poll(() => box.boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 844 });
  // In full screen the bar is worked along y: a drop at 580 counts as 480 px into a bar of 644 px,
  // so 480 / 644 × 30 ≈ 22.36 s. That is 74.5 % of the video, which the row and the progress
  // record below give as 75.
  await dragDot(app, { y: 580 }, (480 / 644) * 30);
  await pressControl(app, '返回');
  await expect.poll(async () => (await box.boundingBox())?.height).toBeCloseTo(218.4, 0);

  await app.tap('利尿剂怎么用');
  await expect(app.role('heading', '利尿剂怎么用')).toBeVisible();
  await expect(row(app, '左心衰')).toContainText('已学习75%');
  expect([await isPaused(app), await position(app)]).toEqual([true, 0]);

  await host.pressBackKey();
  await expect(app.pageAt(LESSON)).toBeHidden();
  await expect(row(app, '左心衰')).toContainText('已学习75%');
  await expect(row(app, '利尿剂')).toContainText('尚未学习');
  expect(app.sentTo('/update-progress')).toEqual([{ progress: 75, kc_lesson_id: String(lessonIds.begun) }]);
});

test('a broken video looks paused, and the live lesson after it plays until its page is covered', async ({
  app,
  host,
}) => {
  await app.start(`${LESSON}?lessonId=${lessonIds.broken}&chapterId=${chapterIds.heartFailure}`);
  await expect(app.button('继续播放')).toBeVisible();
  await app.tap('直播答疑：心衰用药');
  await expect(app.text('直播时间：每周二 19:30')).toBeVisible();
  await playsOn(app);

  await pressControl(app, '全屏');
  const box = app.page.getByTestId('video-box');
  await expect.poll(async () => (await box.boundingBox())?.height).toBe(844);
  // The covering page takes the video out of the document. After the return it plays again, in a
  // box back at its small height, so full screen has not outlasted the cover.
  await host.push('/pages/course/timetable');
  await expect(app.page.locator('video')).toHaveCount(0);
  await app.tap('返回');
  await playsOn(app);
  expect((await box.boundingBox())?.height).toBeCloseTo(218.4, 0);
});

test('the articles, over two tabs and a second page, lead into an article', async ({ app }) => {
  await app.start('/pages/articles/index');
  await expect(app.role('tab', '推荐')).toHaveAttribute('aria-selected', 'true');
  // One scroll reaches only the end of what has loaded by then, so it is repeated until the
  // article from further down shows. The short limit keeps each try brief.
  await expect(async () => {
    await app.scrollToEnd();
    await expect(app.text('老年人跌倒，先翻一翻药盒')).toBeVisible({ timeout: 500 });
  }).toPass();

  await app.tap('最新');
  await expect(app.role('link')).toHaveCount(3);
  await app.tap('夜班交接的五句话');
  await expect(app.text(/^谁最不稳/)).toBeVisible();
});
