/*
 * Drives the in-app browser page with the site's activity page in its iframe, and checks which of
 * that page's buttons reach the app around it. Taps go into the iframe through `tapInPage`, while
 * results are read from the app's headings, address and toasts or from the calls that `host` has
 * noted. The tests cover our own origin, a foreign host, and sharing with a poster that is then
 * scanned.
 */
import { postIds } from '@preview/backend/seed/ids';

import { type App, expect, test } from './support';

const BROWSER = '/pages/advanced-web-view/index';
const ACTIVITY = '心电图读图挑战赛';

/**
 * The inner address is encoded because it travels as a query value of the outer one.
 */
const openActivity = (app: App) =>
  app.start(`${BROWSER}?url=${encodeURIComponent(`${app.origin}/site/activity`)}`);

const webPage = (app: App) => app.pageAt(BROWSER).frameLocator('iframe');

const tapInPage = (app: App, words: string) => webPage(app).getByText(words, { exact: true }).tap();

test('a page of our site drives the app, and back goes through its history first', async ({ app, host }) => {
  await openActivity(app);
  await expect(app.role('heading', ACTIVITY)).toBeVisible();
  await tapInPage(app, '活动规则');
  await expect(app.role('heading', '活动规则')).toBeVisible();
  await host.pressBackKey();
  await expect(app.role('heading', ACTIVITY)).toBeVisible();

  await tapInPage(app, '修改标题');
  await expect(app.role('heading', '报名已开始')).toBeVisible();
  await tapInPage(app, '打开微信');
  await app.expectToast('手机将打开 weixin://');

  await tapInPage(app, '查看帖子');
  await expect.poll(app.address).toBe(`/pages/post/index?postId=${postIds.experience}`);
  await host.pressBackKey();
  await tapInPage(app, '去题库');
  await expect.poll(app.address).toBe('/pages/test-bank/index');
});

test('the same page on a foreign host gets only its title through', async ({ app, host }) => {
  await openActivity(app);
  await tapInPage(app, '修改标题');
  await expect(app.role('heading', '报名已开始')).toBeVisible();
  // The heading was changed beforehand, so its return to the activity's name shows that the
  // foreign page has loaded.
  await tapInPage(app, '合作方网站上的同一页面');
  await expect(app.role('heading', ACTIVITY)).toBeVisible();

  // The title command comes last: once its effect shows, the commands tapped before it have had
  // their turn, and the absence of a dialog or share button means something.
  for (const command of [
    '生成海报',
    '查看帖子',
    '关闭页面',
    '去题库',
    '设置分享内容',
    '分享给同行',
    '修改标题',
  ]) {
    await tapInPage(app, command);
  }
  await expect(app.role('heading', '报名已开始')).toBeVisible();
  await expect(app.role('dialog').or(app.button('分享'))).toHaveCount(0);

  await host.pressBackKey();
  await expect(app.role('heading', ACTIVITY)).toBeVisible();
  await tapInPage(app, '关闭页面');
  await expect(app.pageAt('/pages/tabbar/home')).toBeVisible();
});

test('a page is shared, its poster saved, and the scanner follows the saved picture', async ({
  app,
  host,
}) => {
  await openActivity(app);
  await tapInPage(app, '设置分享内容');
  await app.tap('分享');
  await app.tap('朋友圈');
  await expect(app.text('分享到')).toBeHidden();
  // The outer array must match in length, so this also checks that one call was made. 朋友圈 gives
  // scene 1 and 微信好友, below, scene 0.
  await expect
    .poll(() => host.callsOf('wechatShareWebpage'))
    .toMatchObject([[{ title: ACTIVITY, scene: 1 }]]);

  await tapInPage(app, '生成海报');
  await expect(app.text('扫码和同行一起读图')).toBeVisible();
  await app.tap('微信好友');
  await expect.poll(() => host.callsOf('wechatShareImage')).toMatchObject([[{ scene: 0 }]]);
  const buffer = await app.saveFile('保存至相册');
  await expect(app.text('保存至相册')).toBeHidden();

  await host.push('/pages/scan/index');
  await expect(app.pageAt('/pages/scan/index').locator('video')).toBeVisible();
  await app.chooseFile('相册', { name: 'poster.png', mimeType: 'image/png', buffer });
  // On its first use the case tab opens its chooser.
  await expect.poll(app.address).toBe('/pages/tabbar/add-case-choose-desk');
});
