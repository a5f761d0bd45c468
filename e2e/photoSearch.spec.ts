/*
 * Checks the photo search, with a picture from the album and with a shot from the camera. Both
 * tests measure the crop frame on the screen, confirm it, and compare its proportions with those
 * of the picture that reached the backend.
 */
import { expect, test } from './support';
import type { App } from './support/app';

const CAMERA = '/pages/search-question-by-pic/index';

/** Width over height of the picture that the backend was given. */
function proportionsSent(app: App) {
  // Without such a request the string below is no picture, decode rejects, and the test fails
  // there.
  const sent = app.backend.requests.findLast(({ path }) => path.endsWith('/ocr-res'));
  return app.page.evaluate(async (base64) => {
    const picture = new Image();
    picture.src = `data:image/png;base64,${base64}`;
    await picture.decode();
    return picture.width / picture.height;
  }, String(sent?.body.base64));
}

async function frameOf(app: App) {
  const frame = app.page.getByTestId('crop-frame');
  // Hovering waits until the frame has stopped moving, so the box isn't measured halfway.
  await frame.hover();
  const box = await frame.boundingBox();
  if (!box) throw new Error('The crop frame is not drawn');
  return box;
}

test('a picture from the album, cropped, leads to its matches and their chapter', async ({ app }) => {
  await app.start('/pages/test-bank/index', { stored: { testBankData: { topicType: 1 } } });
  await app.tap('拍照搜题');
  await app.chooseFile('相册', 'preview/backend/files/notes.jpg');

  const whole = await frameOf(app);
  // Grabs the frame 20 px inside its lower right corner; dragging up by 130 must make it 130
  // lower.
  const corner = { x: whole.x + whole.width - 20, y: whole.y + whole.height - 20 };
  await app.drag(corner, { x: corner.x - 50, y: corner.y - 130 }, 200);
  const marked = await frameOf(app);
  expect(marked.height).toBeCloseTo(whole.height - 130, 0);
  await app.tap('确定');

  await app.tap('题目2');
  await expect(app.text('诊断急性心肌梗死特异性最高的标志物是')).toBeVisible();
  expect(await proportionsSent(app)).toBeCloseTo(marked.width / marked.height, 1);
  await app.tap('内科学 循环系统疾病');
  await expect.poll(app.address).toMatch(/^\/pages\/test-bank\/chapter\?testId=\d+$/);
});

test('a shot is searched lying on its side, and the camera is ready for the next', async ({ app }) => {
  await app.start(CAMERA);
  const shutter = app.role('button', '拍照');
  await app.tap(shutter);
  const { width, height } = await frameOf(app);
  await app.tap('确定');
  await expect(app.text('题目1')).toBeVisible();
  // The picture is sent turned by a quarter, so the ratio is inverted: a frame of 300 by 400 gives
  // 1.33.
  expect(await proportionsSent(app)).toBeCloseTo(height / width, 1);

  await app.tap('再拍一题');
  await expect(shutter).toBeEnabled();
});
