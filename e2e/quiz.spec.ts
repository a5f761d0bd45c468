/*
 * Plays a five-question quiz level, the activity with its awards and rankings, and a quiz screen
 * shown by the host. Taps on visible words move the app on, and results are read both from the
 * page and from the requests that the journey's own backend recorded.
 */
import { expect, test } from './support';

const HAND_IN = '/game-test/store-game-result';

test('a level with a wrong and a timed-out answer is handed in at the second try, and its points count once', async ({
  app,
  backend,
}) => {
  test.slow();
  // Installed before the start, so that the app's timers run on the clock that is advanced below.
  await app.page.clock.install();
  await app.start('/pages/test-game/selectTheme');
  await app.tap('主题1');
  await app.tap('急危重症');

  await app.tap('100～120次');
  await app.tap('检查脉搏');
  await expect(app.text('第3题/共5题')).toBeVisible();
  // A minute passes without an answer, which leaves the third option empty in what is handed in:
  // C, A, '', D, B.
  await app.page.clock.runFor(60_000);
  await app.tap('肺血栓栓塞症');

  backend.troubles.set('html', { path: HAND_IN, once: true });
  await app.tap('阿托品');
  // The failed hand-in has to arrive first, or the next tap could come before there is anything to
  // retry.
  await expect.poll(() => backend.requestsTo(HAND_IN)).toHaveLength(1);
  await app.settled();
  await app.tap('纳洛酮');
  await expect(app.text('60%')).toBeVisible();
  expect(backend.requestsTo(HAND_IN).at(-1)?.body.user_options).toMatchObject(
    ['C', 'A', '', 'D', 'B'].map((user_option) => ({ user_option })),
  );

  await app.settled();
  // A double tap must still store the points in a single request, as counted below.
  await app.doubleTap(app.button('返回挑战比赛'));
  await app.tap(app.button('排行榜').first());
  await expect(app.page.getByTestId('own-place')).toHaveText(/^\d+李思齐60$/);
  expect(backend.requestsTo('/store-game-integral')).toHaveLength(1);

  await app.tap('关闭');
  await app.tap('错题本');
  await expect(app.text('过敏性休克首选的药物是（ ）')).toBeVisible();
});

test('the activity leads to its awards, page by page, and to yesterday’s ranking', async ({ app }) => {
  await app.start('/pages/test-game/index');
  await app.tap('闯关送抱枕');
  await app.settled();
  await app.tap('邀请好友');
  await expect(app.text('保存海报')).toBeVisible();
  await app.tap('取消');

  await app.tap('获奖名单');
  await expect(app.text('助理')).toHaveCount(4);
  // The end of the list brings the next page: four names become ten.
  await app.scrollToEnd(app.text('获奖记录（每日00:01更新）'));
  await expect(app.text('助理')).toHaveCount(10);

  await app.tap('昨日榜单');
  await expect(app.page.getByTestId('own-place')).toContainText('未上榜');
  await expect(app.role('tab')).toHaveText(['临床', '执业']);
});

test('a hosted quiz screen takes its properties as its query, and closes when it moves on', async ({
  app,
  host,
}) => {
  await app.start('/');
  await host.showScreen('TestGameIndex', { themeType: '3' });
  await app.tap('急危重症');
  await expect(app.text('第1题/共5题')).toBeVisible();
  expect(await app.address()).toContain('answer?id=945');
  expect(await host.hostedScreens()).toEqual([]);
});
