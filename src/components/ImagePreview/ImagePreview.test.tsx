import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';

import { putIntoAlbum } from '@/platform/album';
import { notice } from '@/platform/dialogs';
import { currentPage } from '@/platform/navigation';
import { settle, show, SHOWN_PATH } from '@testing/app';

import { ImagePreview, showImages } from '.';

const code = (text: string) => `http://localhost/site/qr.svg?text=${text}`;
/**
 * One plain address and one pair, so that a mix-up of the viewer's and the host's addresses shows.
 */
const images = [code('a'), { forViewer: code('b'), forHost: code('small') }];

const gallery = () => screen.getByTestId('gallery');

async function openViewer() {
  await show(<View />);
  await act(() => showImages(images, 1));
}

/**
 * Holds the picture at index 0 although the viewer opened at 1, so the picture saved must be
 * `code('a')`. The row has to be gone before the result is checked, because the choice leaves
 * through the menu's overlay.
 */
async function chooseInMenu(row: string) {
  fireEvent(gallery(), 'longPress', 0);
  fireEvent.press(screen.getByText(row));
  await waitFor(() => expect(screen.queryByText(row)).not.toBeOnTheScreen());
  await settle();
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
beforeEach(() => jest.clearAllMocks());

// Index 1 picks `code('small')` as the current address. The null view is dropped before measuring,
// which leaves one position for two pictures.
test('a host with a previewer gets its own addresses and the places of the views that are there', async () => {
  hostStandIn.set({ offersPreviewImages: true });
  await show(<View />);
  await act(() => showImages(images, 1, [{} as View, null]));
  expect(hostStandIn.callsOf('previewImages')).toMatchObject([
    [{ urls: [code('a'), code('small')], currentUrl: code('small'), positions: [{ width: 100 }] }],
  ]);
  expect(screen.queryByTestId('gallery')).toBeNull();
});

test('a second call takes the place of the first', async () => {
  await openViewer();
  expect(gallery().props).toMatchObject({ pictures: [code('a'), code('b')], initialIndex: 1 });
  // Both calls fall into one `act`, so the new pictures arrive before the first viewer has had
  // time to go. The index falls back to 0 instead of keeping the 1 from before.
  act(() => {
    ImagePreview.hide();
    ImagePreview.show({ images: [code('c')] });
  });
  expect(gallery().props).toMatchObject({ pictures: [code('c')], initialIndex: 0 });
});

test.each([
  ['a tap', () => fireEvent(gallery(), 'tap')],
  ['a pull', () => fireEvent(gallery(), 'pullDown')],
  ['the back key', () => act(() => hostStandIn.pressBackKey())],
])('%s closes the viewer and not the page', async (_, close) => {
  hostStandIn.set({ system: 'android' });
  await openViewer();
  close();
  await waitFor(() => expect(screen.queryByTestId('gallery')).not.toBeOnTheScreen());
  expect(currentPage().path).toBe(SHOWN_PATH);
});

// iOS hands the web address straight to the album; Android downloads it first and hands over a
// local file.
test.each([
  ['ios', [], code('a')],
  ['android', [[code('a'), {}]], expect.stringMatching(/^file:/)],
] as const)(
  'on %s the held picture is saved, which is said for a while',
  async (system, downloads, saved) => {
    hostStandIn.set({ system });
    await openViewer();
    await chooseInMenu('保存到相册');
    await screen.findByText('保存成功');
    expect(hostStandIn.callsOf('downloadFile')).toEqual(downloads);
    expect(jest.mocked(putIntoAlbum).mock.lastCall?.[0]).toEqual(saved);
    await waitFor(() => expect(screen.queryByText('保存成功')).not.toBeOnTheScreen());
    expect(gallery()).toBeOnTheScreen();
  },
);

// The transfer set to fail is still unused after the cancel, since that downloads nothing, and so
// it strikes the save that follows.
test('cancelling saves nothing, and a failed save is told', async () => {
  hostStandIn.set({ system: 'android', nextTransfer: 'fails' });
  await openViewer();
  await chooseInMenu('取消');
  expect(hostStandIn.callsOf('downloadFile')).toEqual([]);
  await chooseInMenu('保存到相册');
  expect(notice.get()?.text).toBe('保存失败');
  expect(putIntoAlbum).not.toHaveBeenCalled();
  expect(gallery()).toBeOnTheScreen();
});
