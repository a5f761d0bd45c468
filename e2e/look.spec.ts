// Faults of layout that only a drawn page shows.
import type { Locator } from '@playwright/test';

import { type App, expect, test } from './support';

const LONG_NAME = '爱看心电图的小林医生'.repeat(5);

async function boxOf(view: Locator) {
  const box = await view.boundingBox();
  if (!box) throw new Error('The view is not drawn.');
  return { ...box, bottom: box.y + box.height };
}

const linesOf = (text: Locator) =>
  text.evaluate((view) => Math.round(view.scrollHeight / parseFloat(getComputedStyle(view).lineHeight)));

const startAtHome = (app: App) => app.start('/', { stored: { isCloseTestBankTips: 'close' } });

test("a composer's box grows with its text, and the add tile's note takes two lines", async ({ app }) => {
  await app.start('/pages/create/home-create?createType=1');
  expect(await linesOf(app.text('（单次最多添加9张）'))).toBe(2);

  const field = app.field('记录学习工作...');
  const empty = await boxOf(field);
  await field.fill('一行\n'.repeat(30));
  expect((await boxOf(field)).height / empty.height).toBeCloseTo(250 / 156, 1);
});

test("a long uploader's name leaves the count of downloads on its line", async ({ app, backend }) => {
  for (const member of backend.world.members.values()) member.nickname = LONG_NAME;
  await startAtHome(app);
  const count = app.page.getByText(/次下载$/).first();
  await expect(async () => {
    await app.scroll(300);
    await expect(count).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [100] });
  expect(await linesOf(count)).toBe(1);
});

test("at a feed's end the way to the top stands below the last card", async ({ app, backend }) => {
  await startAtHome(app);
  await expect(app.text('学习小组聚集地')).toBeVisible();
  await app.settled();
  backend.troubles.set('refused', { path: '/post/recommend' });
  // Each scroll draws further cards, and so moves the end.
  for (let scrolls = 0; scrolls < 4; scrolls++) {
    await app.scrollToEnd();
    await app.settled();
  }
  const cards = await app.page.getByRole('link').filter({ visible: true }).all();
  const lowestEdge = Math.max(...(await Promise.all(cards.map(boxOf))).map(({ bottom }) => bottom));
  const toTop = await boxOf(app.labelled('回到顶部'));
  expect(lowestEdge).toBeGreaterThan(0);
  expect(lowestEdge).toBeLessThanOrEqual(toTop.y + 5);
});

test('a long name leaves room on the poster for the invitation', async ({ app, backend }) => {
  for (const member of backend.world.members.values()) member.nickname = LONG_NAME;
  await app.start('/pages/invite-code/my-invite');
  backend.troubles.set('silent', { path: '/share-img-config' });
  await app.tap('邀请好友');
  await app.tap('保存海报');
  expect(await linesOf(app.page.getByText(/邀请您加入$/))).toBe(3);
});
