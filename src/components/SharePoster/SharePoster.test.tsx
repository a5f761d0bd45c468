/*
 * Checks that the sheet sends its picture to the right target, reports only a save that worked,
 * and can be cancelled when it has no poster. Taps come in pairs, so the expected single calls
 * also prove that a repeated tap is ignored.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { captureView } from '@/platform/capture';
import { Text } from '@/ui/Text';
import { saveToAlbum } from '@/utils/media/saveToAlbum';
import { settle, show } from '@testing/app';

import { SharePoster } from '.';

// Saving succeeds unless a test queues another answer.
jest.mock('@/utils/media/saveToAlbum', () => ({ saveToAlbum: jest.fn(async () => true) }));

const callbacks = { onPosterSuccess: jest.fn(), onPosterFail: jest.fn() };

const showPoster = () =>
  show(
    <SharePoster {...callbacks}>
      <Text>名片</Text>
    </SharePoster>,
  );

async function doubleTap(words: string) {
  fireEvent.press(screen.getByText(words));
  fireEvent.press(screen.getByText(words));
  await settle();
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
// Clears the recorded calls but keeps the implementations, so the mocked save still answers true.
beforeEach(() => jest.clearAllMocks());

// Android is to get a bare path, iOS the file address with its scheme.
test.each([
  ['android', '微信好友', 'wechatShareImage', { scene: 0, imageUrl: '/cache/capture.png' }],
  ['ios', '朋友圈', 'wechatShareImage', { scene: 1, imageUrl: 'file:///cache/capture.png' }],
  ['android', 'QQ', 'qqShareImage', { scene: 2, imageUrl: '/cache/capture.png' }],
] as const)('on %s, %s gets the picture once and the sheet stays', async (system, target, call, sent) => {
  hostStandIn.set({ system });
  await showPoster();
  await doubleTap(target);
  expect(hostStandIn.callsOf(call)).toEqual([[sent]]);
  expect(callbacks.onPosterSuccess).not.toHaveBeenCalled();
});

// The first attempt fails at the capture, the second at the album. Only the third may call back,
// hence the exact list of one call.
test('only a save that worked is reported', async () => {
  await showPoster();
  jest.mocked(captureView).mockRejectedValueOnce(new Error('No memory'));
  await doubleTap('保存至相册');
  jest.mocked(saveToAlbum).mockResolvedValueOnce(false);
  await doubleTap('保存至相册');
  expect(screen.queryByText('保存成功')).toBeNull();

  await doubleTap('保存至相册');
  expect(screen.getByText('保存成功')).toBeVisible();
  expect(callbacks.onPosterSuccess.mock.calls).toEqual([['file:///cache/capture.png']]);
});

// The host is set before the sheet is shown, because the sheet asks about QQ just once, when it
// mounts.
test('without a poster and without QQ it shows an empty block and can be cancelled', async () => {
  hostStandIn.set({ offersQQ: false });
  await show(<SharePoster {...callbacks} />);
  expect(screen.getByTestId('empty-poster')).toBeVisible();
  expect(screen.queryByText('QQ')).toBeNull();
  fireEvent.press(screen.getByText('取消'));
  expect(callbacks.onPosterFail).toHaveBeenCalled();
});
