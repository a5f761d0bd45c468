/*
 * Checks which videos play at a time by reading the `paused` prop of each mounted surface. A video
 * that waits for a tap or has failed has no surface, so it is absent from the flags instead of
 * counting as paused.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { touch } from '@testing/steps';

import { VideoPlayer } from '.';
import { ShownContext } from '../navigation/page';

const pausedFlags = async () => (await screen.findAllByTestId('video')).map(({ props }) => props.paused);

afterEach(() => jest.useRealTimers());

test('a video with controls waits for a tap, and silences the one that was playing', async () => {
  render(
    <>
      <VideoPlayer uri="https://example.com/a.mp4" />
      <VideoPlayer uri="https://example.com/b.mp4" controls />
    </>,
  );
  expect(await pausedFlags()).toEqual([false]);

  fireEvent.press(screen.getByLabelText('播放视频'));
  // In page order: the tapped video has taken the turn, so the first one must yield.
  expect(await pausedFlags()).toEqual([true, false]);
});

test('a video that fails says so and can be tried again', async () => {
  render(<VideoPlayer uri="https://example.com/a.mp4" />);
  fireEvent(await screen.findByTestId('video'), 'failure');
  expect(screen.queryByTestId('video')).toBeNull();

  fireEvent.press(screen.getByText('视频加载失败，点击重试'));
  expect(await pausedFlags()).toEqual([false]);
});

test('the second half of the double tap that starts a video does not try it again', async () => {
  jest.useFakeTimers();
  render(<VideoPlayer uri="https://example.com/a.mp4" controls />);
  await touch('播放视频');
  fireEvent(await screen.findByTestId('video'), 'failure');
  // Start and retry share one press handler, so a tap on the second button can still count as the
  // double of a tap on the first.
  await touch('视频加载失败，点击重试', 200);
  expect(screen.queryByTestId('video')).toBeNull();

  await touch('视频加载失败，点击重试');
  expect(await pausedFlags()).toEqual([false]);
});

test('a video is silent while its page is covered', async () => {
  const onPage = (isShown: boolean) => (
    <ShownContext value={isShown}>
      <VideoPlayer uri="https://example.com/a.mp4" controls />
    </ShownContext>
  );
  render(onPage(true));
  fireEvent.press(screen.getByLabelText('播放视频'));
  expect(await pausedFlags()).toEqual([false]);

  // The same player stays mounted, so its surface is paused but not removed.
  screen.rerender(onPage(false));
  expect(await pausedFlags()).toEqual([true]);
});
