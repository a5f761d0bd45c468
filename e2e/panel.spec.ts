/*
 * Works the preview's control panel in a desktop browser and checks the phone, which runs in an
 * iframe on the same page. One long test carries its state from step to step: consent, a pushed
 * page, hosted screens, the back key, a typed address, a backend failure and a reset. Effects on
 * the panel are read from its cards, effects on the phone through the frame locator.
 */
import { expect, test } from './support';

test.use({ viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false, deviceScaleFactor: 1 });

test('a person plays the phone from the panel', async ({ app }) => {
  const { page, origin, backend } = app;
  const phone = page.frameLocator('iframe');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const card = (name: string) => page.getByRole('region', { name });
  const consentScreen = phone.locator('[data-hosted-screen=LoginHint]');
  const pageAt = (path: string) => phone.getByTestId(`page:${path}`);

  await page.goto(`${origin}/preview`);
  await expect(consentScreen).toBeVisible({ timeout: 120_000 });
  await expect(card('应用对宿主的调用')).toContainText('openAgreement');

  await press('已认证');
  await expect(card('应用对宿主的调用')).toContainText('"sig":"••••••"');
  await expect(pageAt('/pages/tabbar/home')).toBeVisible();
  await expect(consentScreen).toHaveCount(0);

  await press('推到私信');
  await expect(pageAt('/pages/messages/c2c-message')).toBeVisible();
  await press('学习提醒');
  await expect(phone.locator('[data-hosted-screen=StudyModel]')).toBeVisible();
  // Three presses unwind three layers: the hosted screen, then the chat beneath it, and at the
  // home tab nothing is left to close, so a toast answers.
  await press('返回键');
  await expect(phone.locator('[data-hosted-screen]')).toHaveCount(0);
  await press('返回键');
  await expect(pageAt('/pages/tabbar/home')).toBeVisible();
  await press('返回键');
  await app.expectToast('已是第一页，手机会在此回到桌面');

  await page.getByLabel('页面地址').fill('pages/tabbar/messages');
  await press('打开页面');
  await expect(pageAt('/pages/tabbar/messages')).toBeVisible();

  await page.getByLabel('接口路径，留空为全部').fill('/post/detail');
  await press('制造故障');
  await expect(card('后端故障')).toContainText('拒绝请求：/post/detail');
  expect(backend.troubles.list()).toMatchObject([{ kind: 'refused', path: '/post/detail' }]);

  // Chosen before the reset, since the last check wants the choice to outlast it.
  await page.getByLabel('授权的账号').selectOption('未登录');
  await press('恢复到刚安装');
  await expect(consentScreen).toBeVisible();
  await expect(page.getByLabel('授权的账号').locator('option:checked')).toHaveText('未登录');
});
