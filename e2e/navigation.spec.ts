import { expect, test } from './support';
import { addPictures } from './support/composer';

const LOG = '/pages/edit/log/index';
const LOG_FILES = '/pages/edit/log/list';
const MINE = '/pages/tabbar/minefather';

test('the app opens on five tabs and tells the host of each view, the old one first', async ({
  app,
  host,
}) => {
  await app.start('/');
  const tabBar = app.role('tablist').filter({ has: app.role('tab', '首页') });
  await expect(tabBar.getByRole('tab')).toHaveText([/首页/, /病例/, /题库/, /消息/, /我的/]);

  await app.tap('病例');
  await expect(app.text('选择您关心的科室')).toBeVisible();
  await app.tap('返回');
  await app.tap('消息');
  await expect(app.pageAt('/pages/tabbar/messages')).toBeVisible();
  await expect(app.button('返回')).toHaveCount(0);

  const views = () =>
    app.page.evaluate(() =>
      hostStandIn.calls
        .filter(({ name }) => name.endsWith('LogPage'))
        .map(({ name, args }) => [name, ...args]),
    );
  await expect.poll(views).toEqual([
    ['startLogPage', { pageName: '/pages/tabbar/home' }],
    ['stopLogPage', { pageName: '/pages/tabbar/home' }],
    ['startLogPage', { pageName: '/pages/tabbar/messages' }],
  ]);

  await host.push('/pages/nowhere');
  await app.settled();
  expect(await app.address()).toBe('/pages/tabbar/messages');
});

test('the five moves: open, replace, back, switch to a tab and restart', async ({ app, host }) => {
  const chat = '/pages/messages/c2c-message';
  await app.start(MINE);
  await host.push('/pages/wallet/index');
  await expect(app.text('收益明细')).toBeVisible();
  await host.push(`${chat}?userId=1`);
  await host.push(`${chat}?userId=2`);
  await expect.poll(app.address).toBe(`${chat}?userId=2`);
  await app.tap('返回');
  await expect(app.pageAt('/pages/wallet/index')).toBeVisible();

  await host.push('/pages/tabbar/messages');
  await expect(app.pageAt('/pages/tabbar/messages')).toBeVisible();
  await expect(app.page.getByTestId('page:/pages/wallet/index')).toHaveCount(0);

  await host.push('/pages/create/home-create');
  await app.field('记录学习工作...').fill('今天的查房笔记');
  await addPictures(app, 1);
  await app.tap('确定发布');
  await app.tap(app.labelled('护理技能打卡').getByText('选择'));
  await expect(app.pageAt('/pages/create/home-create-finished')).toBeVisible();
  await app.page.goBack();
  await expect(app.pageAt('/pages/tabbar/messages')).toBeVisible();
});

test("the browser's back, forward and reload follow the pages", async ({ app, host }) => {
  await app.start(MINE);
  await host.push('pages/wallet/index?note=%E4%B8');
  await expect(app.pageAt('/pages/wallet/index')).toBeVisible();
  await host.push('/pages/test-bank/help');
  await expect(app.pageAt('/pages/test-bank/help')).toBeVisible();

  await app.page.goBack();
  await expect(app.pageAt('/pages/wallet/index')).toBeVisible();
  await app.page.goForward();
  await expect(app.pageAt('/pages/test-bank/help')).toBeVisible();
  await host.pressBackKey();
  await expect.poll(app.address).toBe('/pages/wallet/index?note=%E4%B8');

  await app.reload();
  await expect(app.pageAt('/pages/wallet/index')).toBeVisible();
  await app.tap('返回');
  await expect(app.role('tab', '首页')).toBeVisible();
});

test('a page whose code does not load says so, and can be left or tried again', async ({ app, host }) => {
  await app.start(MINE, { as: 'main' });
  await app.settled();
  app.allowErrors(/./);
  const code = /\.(js|bundle)(\?|$)/;
  await app.page.route(code, (request) => request.abort());

  await host.push(LOG);
  await expect(app.text('没有加载出来，检查一下网络')).toBeVisible();
  await app.tap('返回');
  await expect(app.pageAt(MINE)).toBeVisible();

  await host.push(LOG);
  await expect(app.button('重新加载')).toBeVisible();
  await app.page.unroute(code);
  await app.tap('重新加载');
  await expect(app.text('是否启动网络日志')).toBeVisible();
});

test('staff switch the log on and open a logged request; two quick taps open one page', async ({
  app,
  host,
}) => {
  await app.start(LOG, { as: 'main' });
  await app.role('switch').click();
  await expect(app.role('switch')).toBeChecked();
  await app.reload();
  await app.settled();
  await app.reload();

  await app.doubleTap(app.text(/^\d+-\d+-\d+$/).first());
  await app.tap(app.text(/config-global\.txt$/).first());
  await expect
    .poll(async () => (await host.callsOf('openDocument')).at(-1))
    .toEqual([
      { tempFilePath: expect.stringMatching(/^\/.*network_logs\/.*config-global\.txt$/), type: '1' },
    ]);
  await app.tap('返回');
  await expect(app.pageAt(LOG)).toBeVisible();

  await host.push(`${LOG_FILES}?date=..%2Fnetwork_logs`);
  await expect(app.pageAt(LOG_FILES)).toBeVisible();
  await app.settled();
  await expect(app.pageAt(LOG_FILES).getByRole('button')).toHaveText(['']);
});

test('a link to the log leads back for a member without the right', async ({ app }) => {
  await app.start(LOG);
  await expect(app.pageAt('/pages/tabbar/home')).toBeVisible();
});
