/*
 * Checks which taps a post card keeps for itself: the like count, the author and the picture act
 * on their own, while the text opens the post. Both tests use the answers to one seeded question.
 */
import { postIds } from '../preview/backend/seed/ids';
import { expect, test } from './support';

const ANSWERS = `/pages/post/user-question?postId=${postIds.question}`;

test('a card’s controls take their own taps, and the rest of it opens the post', async ({ app, backend }) => {
  await app.start(ANSWERS);
  // Likes are refused until endTrouble is called, so the first tap brings the error toast and the
  // second raises 206 to 207.
  const endTrouble = backend.troubles.set('refused', { path: '/post/like' });
  await app.tap('206');
  await app.expectToast('系统繁忙，请稍后再试');
  endTrouble();
  await app.tap('206');
  await expect(app.text('207')).toBeVisible();

  await app.tap('周明远');
  await expect.poll(() => app.address()).toContain('/pages/person/mineDetails');
  await app.page.goBack();
  await app.tap(app.text(/^先保命/));
  await expect.poll(() => app.address()).toContain(`/pages/post/index?postId=${postIds.answer}`);
});

test('a card’s picture opens in the viewer, not its post', async ({ app }) => {
  await app.start(ANSWERS);
  await app.tap(app.button('查看图片').first());
  await expect(app.role('dialog', '大图')).toBeVisible();
  expect(await app.address()).toBe(ANSWERS);
});
