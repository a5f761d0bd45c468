/*
 * Opens the picture viewer from a question's thumbnails, turns to the next picture, saves it, and
 * closes the viewer with the back key, a tap and a pull down. Thumbnails and large pictures are
 * matched by the address of their image.
 */
import { postIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';

const QUESTION = '/pages/post/user-question';

test('the viewer opens at the tapped picture, turns, saves, and closes in three ways', async ({
  app,
  host,
}) => {
  await app.start(`${QUESTION}?postId=${postIds.questionWithTwelveImages}`);
  const thumbnails = app.pageAt(QUESTION).getByLabel('查看图片');
  const viewer = app.role('dialog', '大图');

  // The part before the question mark is compared, since the two sizes of one picture may differ
  // in what follows it.
  const pictureOf = async (index: number) => {
    const thumbnail = await thumbnails.nth(index).locator('img').last().getAttribute('src');
    return viewer.locator(`img[src^="${thumbnail?.split('?')[0]}?"]`);
  };
  async function openAt(index: number) {
    await app.tap(thumbnails.nth(index));
    await expect(await pictureOf(index)).toBeInViewport({ ratio: 0.99 });
  }

  await openAt(1);
  await app.swipe('left');
  const third = await pictureOf(2);
  await expect(third).toBeInViewport({ ratio: 0.99 });

  await app.longPress();
  await app.tap('保存到相册');
  await app.expectToast('保存成功');
  // The saved file must be the picture turned to, not the one first tapped.
  expect(await host.callsOf('downloadFile')).toEqual([[await third.getAttribute('src'), {}]]);

  await host.pressBackKey();
  await expect(viewer).toBeHidden();

  await openAt(0);
  await app.tap(viewer);
  await expect(viewer).toBeHidden();

  await openAt(2);
  await app.pullDown();
  await expect(viewer).toBeHidden();
  await expect(app.pageAt(QUESTION)).toBeVisible();
});
