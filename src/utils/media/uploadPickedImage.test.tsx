/*
 * Drives uploads on fake timers to check when the overlay appears, which of two overlapping
 * uploads yields its picture, and that failures end in `undefined`. Each test starts its uploads
 * without awaiting them, moves the clock with `pass`, and only then reads the promises.
 */
import { Media } from '@/models/Media';
import { notice } from '@/platform/dialogs';
import { createPage } from '@/platform/navigation/page';
import { backend, signIn } from '@testing/app';
import { pass, sentTo } from '@testing/steps';

import { uploadPickedImage } from './uploadPickedImage';

const aPage = () => ({
  ...createPage({ key: 'page', path: '', query: {}, config: {} }),
  // The overlay timer shows nothing for a page that is not on top.
  isOnTop: () => true,
});
const page = aPage();

const PATH = '/portrait.png';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

test('a quick upload never shows the overlay', async () => {
  const uploading = uploadPickedImage(page, PATH);
  await pass(100);
  expect((await uploading)?.url).toContain('/storage/');
  // Goes past the 500 ms mark, where the overlay would appear if the finished upload had not
  // stopped the timer.
  await pass(1000);
  expect(notice.get()).toBeUndefined();
});

test('a slow one shows it after half a second, and gives way to a newer choice', async () => {
  const answer = backend().troubles.set('silent', { path: '/upload-key', once: true });
  const older = uploadPickedImage(page, PATH);
  await pass(499);
  expect(notice.get()).toBeUndefined();
  await pass(1);
  expect(notice.get()).toMatchObject({ text: '上传中', mask: false });

  const newer = uploadPickedImage(page, PATH);
  await pass(100);
  answer();
  await pass();
  expect([await older, Boolean(await newer), notice.get()]).toEqual([undefined, true, undefined]);
  // Both requests went out, so the older upload gives `undefined` because its turn was overtaken,
  // not because it was cancelled.
  expect(sentTo('/upload-key')).toHaveLength(2);
});

test('a picture that a page above chooses meanwhile does not take the place of the own one', async () => {
  // Turns are counted per page object, so the second `aPage()` cannot overtake the first.
  const uploads = [uploadPickedImage(page, PATH), uploadPickedImage(aPage(), PATH)];
  await pass(100);
  expect(await Promise.all(uploads)).toEqual([expect.any(Media), expect.any(Media)]);
});

test.each([
  ['transfer', () => hostStandIn.set({ nextTransfer: 'fails' })],
  ['registration', () => backend().troubles.set('refused', { path: '/upload-key' })],
])('a failed %s gives nothing', async (_, spoil) => {
  spoil();
  const uploading = uploadPickedImage(page, PATH);
  await pass(100);
  expect(await uploading).toBeUndefined();
});
