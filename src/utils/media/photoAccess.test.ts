import { Platform } from 'react-native';

import { host } from '@/platform/host';
import { settle } from '@testing/app';

import { askStorageAccess, pickPhotos } from './photoAccess';

const shown = () => hostStandIn.callsOf('showModal');

async function choose(tempFilePaths: string[]) {
  await settle();
  host.transferData({ moduleName: 'AlbumSelect', event: 'data', page: '', data: { tempFilePaths } });
}

test('a double tap opens one picker, and the photos arrive once', async () => {
  const taps = Promise.all([pickPhotos(), pickPhotos()]);
  await choose(['/b.jpg', '/a.jpg']);
  expect(await taps).toEqual([['/b.jpg', '/a.jpg'], []]);
  expect(shown()).toEqual([['AlbumSelect', {}]]);
});

test('a dismissed picker gives nothing and can be opened again at once', async () => {
  const first = pickPhotos();
  await settle();
  host.transferData({ moduleName: 'AlbumSelect', event: 'close' });
  expect(await first).toEqual([]);
  const second = pickPhotos();
  await choose(['/a.jpg']);
  expect(await second).toEqual(['/a.jpg']);
});

test('a picker that the host dropped without a word does not block the next one', async () => {
  const dropped = pickPhotos();
  await settle();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);
  const next = pickPhotos();
  await choose(['/a.jpg']);
  clock.mockRestore();
  expect(await Promise.all([dropped, next])).toEqual([[], ['/a.jpg']]);
});

test('denied photos lead to the notice, not to the picker', async () => {
  hostStandIn.set({ photoStatus: 2 });
  expect(await pickPhotos()).toEqual([]);
  expect(shown()).toEqual([['AlbumSettingsModal', {}]]);
});

test.each([
  ['android', 28, 1, true, []],
  ['android', 28, 2, false, [['AlbumSettingsModal', { title: '存储' }]]],
  ['android', 29, 2, true, []],
  ['ios', '18.1', 2, true, []],
] as const)(
  'a download on %s %s with photo status %d may start: %p',
  async (system, version, photoStatus, allowed, notices) => {
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
    hostStandIn.set({ system, photoStatus });
    expect(await askStorageAccess()).toBe(allowed);
    expect(shown()).toEqual(notices);
  },
);
