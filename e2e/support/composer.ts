import type { App } from './app';

/** Adds the album's first pictures to the composer in front. Their uploads have begun when it resolves. */
export async function addPictures(app: App, count: number) {
  const before = await app.labelled(/^第\d+张图片$/).count();
  await app.tap('添加图片');
  for (let place = 1; place <= count; place++) await app.tap(`第${place}张照片`);
  await app.tap(`确定(${count})`);
  await app.labelled(`第${before + count}张图片`).waitFor();
}
