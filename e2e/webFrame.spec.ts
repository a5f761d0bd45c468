/*
 * Opens addresses in the web page frame: a PDF, which must show as page images, and a page that
 * fails once.
 */
import { expect, test } from './support';

const plainBrowser = (url: string) => `/pages/web-view/index?url=${encodeURIComponent(url)}`;

test('the preview shows a PDF, as an iPhone does', async ({ app }) => {
  await app.start(plainBrowser(`${app.origin}/storage/guide.pdf`), { ios: true });
  await expect(app.role('img', '第2页')).toBeAttached();
});

test('a web page that cannot be reached says so, and loads at the next try', async ({ app, page }) => {
  await page.route('**/site/activity', (route) => route.abort());
  await app.start(plainBrowser(`${app.origin}/site/activity`));
  await expect(app.text('没有加载出来，检查一下网络')).toBeVisible();
  // The block must be lifted before the tap, or the second try would fail like the first.
  await page.unroute('**/site/activity');
  await app.tap('重新加载');
  await expect(page.frameLocator('iframe').getByText('活动规则', { exact: true })).toBeVisible();
});
