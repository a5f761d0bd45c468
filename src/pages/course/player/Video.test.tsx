/*
 * Drives the whole player through its labels and through the listeners it hands to the video
 * surface, with fake timers in place of real waiting. The helpers load a video, send touches as
 * raw responder events and read back the seeks that reached the surface. Most expectations depend
 * on exact times and points, so they change with the constants of the player, its fade and its
 * drag.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';

import { pressBackKey } from '@/platform/navigation/backKey';
import { lockLandscape, lockPortrait } from '@/platform/screen';
import { Text } from '@/ui/Text';
import { show } from '@testing/app';
import { pass, tap } from '@testing/steps';

import { formatSeconds } from './time';
import type { VideoHandle, VideoProps } from './types';
import { Video } from './Video';

/**
 * Looked up afresh on each use, because a new address or a new attempt mounts another surface.
 */
const surface = () => screen.getByTestId('video');
const report = (event: string, ...values: unknown[]) => act(() => surface().props[event](...values));
/**
 * The seconds sought since the mock was last cleared, in order. An empty list means that nothing
 * was sought.
 */
const sought = () => surface().props.seek.mock.calls.flat();
const hasControls = () => screen.queryByLabelText('播放进度') !== null;

/** A player that has loaded and stands at `position`. The small window is 375 wide, its track 175. */
async function showPlayer({
  duration = 100,
  position = 0,
  ...props
}: Partial<VideoProps> & { duration?: number; position?: number } = {}) {
  await show(<Video url="a.mp4" {...props} />);
  await pass();
  // Seeks made while mounting would otherwise be counted as the test's own.
  surface().props.seek.mockClear();
  // A duration of 0 stands for a video that has not loaded: neither report is sent.
  if (duration === 0) return;
  report('onLoad', duration);
  report('onProgress', position, duration, duration);
}

type Spot = [x: number, y: number];

/** A finger goes down on the first spot and moves over the others; `end` lifts it. */
function touch(label: string, [first, ...moves]: Spot[], end = 'onResponderRelease') {
  // A handler that the view does not have is skipped. So an `end` such as 'stays down' sends
  // nothing and leaves the finger on the screen.
  const send = (handler: string, [pageX, pageY]: Spot = [0, 0]) =>
    act(
      () =>
        void screen
          .getByLabelText(label)
          .props[handler]?.({ nativeEvent: { pageX, pageY, timestamp: Date.now() } }),
    );
  send('onResponderGrant', first);
  for (const spot of moves) send('onResponderMove', spot);
  send(end);
}

/**
 * The finger moves by 8 points each way, the most that still counts as a tap; with 9 it would be a
 * pan.
 */
const tapPicture = () =>
  touch('视频画面', [
    [50, 50],
    [58, 42],
  ]);

/** The spots of a pan that is taken over at (9, 0) and then makes `moves` moves. */
const pan = (across: number, down = 0, moves = 10): Spot[] => [
  [0, 0],
  ...Array.from({ length: moves + 1 }, (_, move): Spot => [
    9 + (across * move) / moves,
    (down * move) / moves,
  ]),
];

async function showControls() {
  // Without this wait, a tap made shortly before would turn the next one into a double tap. The
  // wait after the tap lets the fade of 300 ms end.
  await pass(400);
  tapPicture();
  await pass(400);
}

// The fake clock also drives Date.now, from which the touches take their timestamps, so the gaps
// between taps are exact.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// Fractions are cut off and not rounded, hours appear from 3600 s on, and they may grow past two
// digits.
test.each([
  [0, '00:00'],
  [59.9, '00:59'],
  [3599.99, '59:59'],
  [3600, '01:00:00'],
  [86_399, '23:59:59'],
  [360_000, '100:00:00'],
])('%d seconds read %s', (seconds, text) => expect(formatSeconds(seconds)).toBe(text));

describe('taps', () => {
  test('one shows the controls, which go by themselves after five seconds', async () => {
    await showPlayer({ position: 61 });
    expect(hasControls()).toBe(false);
    await showControls();
    expect(screen.getByText('01:01')).toBeOnTheScreen();
    expect(screen.getByText('01:40')).toBeOnTheScreen();
    // This is 4900 ms after the tap, just before the bars start to go. The next 500 ms reach 5400,
    // past the 5000 of the timer and the 300 of the fade.
    await pass(4500);
    expect(hasControls()).toBe(true);
    await pass(500);
    expect(hasControls()).toBe(false);
  });

  // A gap of 300 ms still makes a double tap, 301 does not. With two gaps of 100, the third tap is
  // measured from the first as well: at 200 ms it toggles again, and the video plays on.
  test.each([
    [[300], true],
    [[301], false],
    [[100, 100], false],
  ])('further ones after %j ms leave it paused: %s', async (gaps, paused) => {
    await showPlayer();
    tapPicture();
    for (const gap of gaps) {
      await pass(gap);
      tapPicture();
    }
    expect(surface().props.paused).toBe(paused);
  });

  test.each([true, false])(
    'a double tap that begins with the controls shown (%s) leaves the opposite, for good',
    async (shown) => {
      await showPlayer();
      // The first tap starts the opposite fade and the second cuts it short, which completes its
      // change at once. The second tap also stops the hiding timer, so six seconds later nothing
      // has changed.
      if (shown) await showControls();
      tapPicture();
      await pass(100);
      tapPicture();
      await pass(6000);
      expect(hasControls()).toBe(!shown);
    },
  );
});

describe('seeking', () => {
  // 150 points move the video of 1800 s by 360 s, a fifth of its length. The one of 1801 s moves
  // by 75 s, from 10 to 85, which is half a second a point. 900 points would be 450 s at that
  // rate, but the seek stops at 175, the length of the track.
  test.each<[string, number, number, Spot[], number[]]>([
    ['by a share of a video of 1800 s', 1800, 0, pan(150), [360]],
    ['by seconds in a longer one', 1801, 10, pan(150), [85]],
    ['no further than the track is long', 2000, 0, pan(900), [175]],
    ['to 2 s before the end', 100, 90, pan(300), [98]],
    ['to the start', 100, 5, pan(-300), [0]],
    ['never below 0', 1.5, 1.4, pan(300), [0]],
    ['when it runs as far down as across', 1801, 0, pan(100, 100), [50]],
    ['not when it runs further down', 100, 0, pan(100, 101), []],
    ['not with nine moves', 100, 0, pan(100, 0, 9), []],
    ['not before the video has loaded', 0, 0, pan(100), []],
  ])('a pan seeks %s', async (_, duration, position, spots, targets) => {
    await showPlayer({ duration, position });
    touch('视频画面', spots);
    expect(sought()).toEqual(targets);
  });

  test('the tip shows the target, and a pan that the system takes away seeks nothing', async () => {
    // A pan of 150 points adds 75 s to 130, and 205 s read 03:25. The total of 2710 s reads 45:10.
    await showPlayer({ duration: 2710, position: 130 });
    touch('视频画面', pan(150), 'stays down');
    expect(screen.getByText('03:25/45:10')).toBeOnTheScreen();
    act(() => screen.getByLabelText('视频画面').props.onResponderTerminate());
    expect(screen.queryByText('03:25/45:10')).toBeNull();
    expect(sought()).toEqual([]);
  });

  test('the dot stays under a finger that takes it while the controls fade out', async () => {
    await showPlayer();
    await showControls();
    // Starts the fade that would remove the dot 300 ms later. The finger takes the dot after 100
    // ms, and it must still be there 400 ms after that.
    tapPicture();
    await pass(100);
    touch('播放进度', [[135, 190]], 'stays down');
    await pass(400);
    act(() => screen.getByLabelText('播放进度').props.onResponderRelease());
    // The track starts at 40 + 50 + 10 = 100 points, so 135 is 35 of its 175, or 20 s of 100.
    expect(sought()).toEqual([20]);
  });

  test.each<[string, number[], number]>([
    ['along the track', [103, 135], 20],
    ['past its end', [103, 400], 98],
    ['left of its start', [95], 0],
  ])('the dot is released %s', async (_, xs, target) => {
    await showPlayer();
    await showControls();
    touch(
      '播放进度',
      xs.map((x) => [x, 190]),
    );
    // Past the end the target is 98, as a seek keeps 2 s clear of the end; left of the start it is
    // 0.
    expect(sought()).toEqual([target]);
  });
});

test('at the end the controls stay, and play starts again from 0 after 300 ms', async () => {
  const onEnd = jest.fn();
  await showPlayer({ onEnd });
  report('onEnd');
  // The second report finds the video paused already, so the page hears of the end once.
  report('onEnd');
  await pass(6000);
  expect([hasControls(), onEnd.mock.calls.length]).toEqual([true, 1]);

  await tap('继续播放');
  await pass(299);
  expect([sought(), surface().props.paused]).toEqual([[0], true]);
  await pass(1);
  expect(surface().props.paused).toBe(false);
});

test.each<[string, (player: VideoHandle | null) => void, boolean]>([
  ['paused', (player) => player?.setPaused(true), true],
  ['at its end', () => surface().props.onEnd(), false],
  ['broken', () => surface().props.onFailure(), false],
])('after a video that was %s, the next one waits: %#', async (_, stop, waits) => {
  const ref = createRef<VideoHandle>();
  await showPlayer({ ref });
  act(() => stop(ref.current));
  expect(screen.getByLabelText('继续播放')).toBeOnTheScreen();
  // The new address makes the player forget the old video, and only a pause set through the handle
  // is carried over.
  screen.rerender(<Video url="b.mp4" ref={ref} />);
  expect(surface().props).toMatchObject({ uri: 'b.mp4', paused: waits });
});

test('a video that broke off goes on where it stood, and another at the same address starts anew', async () => {
  await showPlayer({ position: 61 });
  report('onFailure');
  // Playing on after a failure mounts a new surface, which has to load before it can be sent to
  // second 61.
  await tap('继续播放');
  report('onLoad', 100);
  expect([sought(), surface().props.paused]).toEqual([[61], false]);

  screen.rerender(<Video url="a.mp4" videoId={2} />);
  report('onLoad', 100);
  await showControls();
  expect(screen.getByText('00:00')).toBeOnTheScreen();
  // The 61 is the seek from before. The new videoId cleared the place to resume at, so its loading
  // added no second seek.
  expect(sought()).toEqual([61]);
});

test('after the system has paused the video, one tap plays it on', async () => {
  await showPlayer();
  report('onInterrupt');
  await tap('继续播放');
  expect(surface().props.paused).toBe(false);
});

test.each([
  ['android', true],
  ['ios', false],
] as const)('on %s the buffering box outlasts a progress report: %s', async (system, stays) => {
  hostStandIn.set({ system });
  await showPlayer();
  report('onBuffer', true);
  expect(screen.getByText('正在缓冲...')).toBeOnTheScreen();
  // On iOS a progress report takes the box away; on Android it stays until the surface reports
  // that buffering is over.
  report('onProgress', 1, 100, 1);
  expect(screen.queryByText('正在缓冲...') !== null).toBe(stays);
});

test('a series has its own row in full screen, and the screen is upright again once the player has gone', async () => {
  const [onWindowChange, nextBtnFun] = [jest.fn(), jest.fn()];
  await showPlayer({
    continuous: true,
    nextBtnFun,
    onWindowChange,
    renderAllSeenList: () => <Text>第二集</Text>,
  });
  await showControls();
  await tap('全屏');
  expect(lockLandscape).toHaveBeenCalled();
  expect(onWindowChange).toHaveBeenCalledWith('full');
  expect(screen.getByTestId('video-box')).toHaveStyle({ width: 812, height: 375 });
  // Changing the window hides the bars, so they have to be called up again before the series row
  // can be pressed.
  expect(hasControls()).toBe(false);

  await showControls();
  await tap('下一集');
  await tap('选集');
  expect(nextBtnFun).toHaveBeenCalledTimes(1);
  expect(screen.getByText('第二集')).toBeOnTheScreen();

  // Calls from earlier in the test must not count; the one expected here is the clean-up of the
  // box's effect on unmounting.
  jest.mocked(lockPortrait).mockClear();
  screen.unmount();
  expect(lockPortrait).toHaveBeenCalled();
});

test("Android's back key leaves the full screen, and not the page", async () => {
  await showPlayer();
  await showControls();
  await tap('全屏');
  act(() => void pressBackKey());
  await pass(600);
  expect(screen.getByTestId('video-box')).toHaveStyle({ width: 375 });
});

test('a preview stops for good at its limit', async () => {
  // A noVipSecond of 0 falls back to the default of 5 s, so 4.9 still plays and the report of 5
  // stops it.
  await showPlayer({ VIPCONTS: true, noVipSecond: 0, position: 4.9 });
  expect(surface().props.paused).toBe(false);
  report('onProgress', 5, 100, 100);
  fireEvent.press(screen.getByLabelText('继续播放'));
  await showControls();
  touch('播放进度', [
    [110, 190],
    [200, 190],
  ]);
  // Neither the play button nor the dot gets past the limit.
  expect([surface().props.paused, sought()]).toEqual([true, []]);
});
