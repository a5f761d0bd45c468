/*
 * Drives the whole photo picker as a member would, against spied host calls, and checks what its
 * opener receives. `openPicker` resets the albums and the export, opens the hosted screen and
 * waits for the first photo; `tap` then presses controls one after another by label or text. The
 * answer lands in `answered`, which is renewed for each opening, while `hostStandIn` shows the
 * calls that reached the host and plays the phone's events.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';

import { askHostedScreen, host } from '@/platform/host';
import { chooseFile } from '@/platform/media/chooser';
import { settle, show } from '@testing/app';

const TIP = '允许访问“所有照片”';
/**
 * Photo ids by album id. Ten recent photos are one more than the picker takes, and 病例 has only
 * one, so a second photo on the screen proves that 最近 is shown.
 */
const library: Record<string, string[]> = {
  最近: Array.from({ length: 10 }, (_, at) => `recent-${at + 1}`),
  病例: ['case-1'],
};
const albums = (...names: string[]) => names.map((name) => ({ albumId: name, albumName: name }));

const fetchAlbums = jest.spyOn(host, 'fetchAlbums');
const savePhotos = jest.spyOn(host, 'savePhotos');
jest.spyOn(host, 'fetchPhotos').mockImplementation(async (albumId) => library[albumId] ?? []);

let answered = jest.fn();

// On a cold cache, loading the picker takes longer than a query waits.
beforeAll(() => import('.'));

async function openPicker() {
  // The callback below keeps this very mock, so an answer that comes late cannot land in the mock
  // of a later opening.
  const own = (answered = jest.fn());
  fetchAlbums.mockResolvedValue(albums('最近', '病例'));
  savePhotos.mockImplementation(async (ids) => ids.map((id) => `/${id}.jpg`));
  await show(<View />);
  // Not awaited, because the promise settles only once the picker answers.
  void askHostedScreen('AlbumSelect').then(({ event, data }) => own(event, data));
  await screen.findByLabelText('第1张照片');
}

async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    // Labels go first, since tiles and icon buttons have no text; album names and button titles
    // are found by their text.
    fireEvent.press(screen.queryByLabelText(name) ?? screen.getByText(name));
    await settle();
  }
}

const photo = (number: number) => `第${number}张照片`;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('photos of several albums are exported in the order chosen', async () => {
  await openPicker();
  // Photos 3, 1, 2 are chosen and the second is removed, which leaves 3, 2; the photo of the other
  // album joins at the end.
  await tap(photo(3), photo(1), photo(2), '移除已选的第2张', '最近', '病例', photo(1), '确定(3)');
  expect(answered.mock.calls).toEqual([
    ['data', { tempFilePaths: ['/recent-3.jpg', '/recent-2.jpg', '/case-1.jpg'] }],
  ]);
  expect(hostStandIn.hostedScreens()).toEqual([]);
});

test('a tenth photo is not taken until one has made room', async () => {
  await openPicker();
  await tap(...Array.from({ length: 10 }, (_, at) => photo(at + 1)));
  expect(screen.getByText('最多可以选9张图片~')).toBeOnTheScreen();
  expect(screen.getByLabelText(photo(10))).not.toBeChecked();
  // Taking photo 1 out brings the count to eight, so photo 10 now fits.
  await tap(photo(1), photo(10));
  expect(screen.getByLabelText(photo(10))).toBeChecked();
});

test('a failed export says so, and keeps the screen and the selection', async () => {
  await openPicker();
  // Fails once only; the second tap on the button gets the paths set up in `openPicker`.
  savePhotos.mockRejectedValueOnce(new Error('The disk is full'));
  await tap(photo(1), '确定(1)');
  expect(screen.getByText('读取失败，请重试')).toBeOnTheScreen();
  expect(answered).not.toHaveBeenCalled();
  await tap('确定(1)');
  expect(answered).toHaveBeenCalledWith('data', { tempFilePaths: ['/recent-1.jpg'] });
});

test('an export that ends after the back key answers nobody', async () => {
  await openPicker();
  let finish: (paths: string[]) => void = () => {};
  // Keeps the export pending until `finish` is called, after the picker has been left.
  savePhotos.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  await tap(photo(1), '确定(1)');
  act(() => hostStandIn.pressBackKey());
  await settle();
  finish(['/late.jpg']);
  await settle();
  expect(hostStandIn.callsOf('transferData')).toEqual([[{ moduleName: 'AlbumSelect', event: 'close' }]]);
});

test('a cancelled camera leaves the picker open, and a photo answers at once', async () => {
  await openPicker();
  // Only the first call gives no file. The second falls back to the usual mock and its picked.jpg.
  jest.mocked(chooseFile).mockResolvedValueOnce(undefined);
  await tap('拍照');
  expect(answered).not.toHaveBeenCalled();
  await tap('拍照');
  expect(answered).toHaveBeenCalledWith('data', { tempFilePaths: ['file:///cache/picked.jpg'] });
});

test('when the album shown leaves the library, the first one follows and the selection stays', async () => {
  await openPicker();
  await tap('最近', '病例', photo(1));
  // The picker stands at index 1, which a list of one album no longer has.
  fetchAlbums.mockResolvedValue(albums('最近'));
  hostStandIn.emit('EventPhotosLibraryChange');
  await waitFor(() => expect(screen.getByLabelText(photo(2))).toBeOnTheScreen());
  expect(screen.getByText('确定(1)')).toBeOnTheScreen();
});

test('limited access on iOS shows its tip while nothing is chosen, until it is closed', async () => {
  // Must precede the opening, as the status is read once, when the picker mounts.
  hostStandIn.set({ system: 'ios', photoStatus: 4 });
  await openPicker();
  await tap('添加照片', photo(1));
  expect(hostStandIn.callsOf('editLimitedPhotos')).toHaveLength(1);
  expect(screen.queryByText(TIP)).toBeNull();
  await tap(photo(1));
  expect(screen.getByText(TIP)).toBeOnTheScreen();
  // Choosing and unchoosing empties the selection again, yet the dismissed tip stays away.
  await tap('关闭提示', photo(1), photo(1));
  expect(screen.queryByText(TIP)).toBeNull();
});

test('Android has neither the tip nor the add tile', async () => {
  hostStandIn.set({ photoStatus: 4 });
  await openPicker();
  expect(screen.queryByText(TIP)).toBeNull();
  expect(screen.queryByLabelText('添加照片')).toBeNull();
});
