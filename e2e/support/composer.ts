import { expect, type Locator } from '@playwright/test';

import type { App } from './app';

/** Adds the album's first pictures to the composer in front. Their uploads have begun when it resolves. */
export async function addPictures(app: App, count: number, tile: string | Locator = '添加图片') {
  const pictures = app.labelled(/^第\d+张图片$/);
  const before = await pictures.count();
  await app.tap(tile);
  for (let place = 1; place <= count; place++) await app.tap(`第${place}张照片`);
  await app.tap(`确定(${count})`);
  await pictures.nth(before + count - 1).waitFor();
}

export const uploadsEnded = (app: App) => expect(app.text(/^[\d.]+%$/)).toHaveCount(0);
