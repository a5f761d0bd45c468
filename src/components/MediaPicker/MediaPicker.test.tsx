import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions, StyleSheet } from 'react-native';

import { ImagePreview } from '@/components/ImagePreview';
import { playPhone } from '@/platform/phone';
import { show, signIn } from '@testing/app';
import { holdUploads, pickPictures } from '@testing/composer';
import { pass, touch } from '@testing/steps';

import { type MediaChange, MediaPicker, TypedMediaPicker } from '.';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables whose names
 * begin with "mock". The value is read when a file is chosen, so each test can set its own.
 */
let mockVideo: string | undefined;
jest.mock('@/platform/media/chooser', () => ({ chooseFile: async () => mockVideo }));
jest.mock('@/platform/measure', () => ({
  measureOnScreen: async () => ({ x: 1, y: 2, width: 3, height: 4 }),
}));

const layouts = { grid: MediaPicker, typed: TypedMediaPicker };

/**
 * Merges each change into the items, as a change may carry just the pictures or just the video.
 * The returned function is undefined until something has been reported.
 */
async function showPicker(layout: keyof typeof layouts, type: number, first: MediaChange = {}) {
  const Picker = layouts[layout];
  const onChange = jest.fn<void, [MediaChange]>();
  function Page() {
    const [items, setItems] = useState(first);
    function change(next: MediaChange) {
      onChange(next);
      setItems({ ...items, ...next });
    }
    return <Picker type={type as 0} {...items} onChange={change} />;
  }
  await show(<Page />);
  return () => onChange.mock.lastCall?.[0];
}

/**
 * An undefined address plays a member who closes the chooser without a choice.
 */
async function pickVideo(address: string | undefined) {
  mockVideo = address;
  fireEvent.press(screen.getByLabelText('添加视频'));
  await pass();
}

/**
 * Items with a `url` and no `tempPath`, as for pictures uploaded earlier.
 */
const stored = (count: number) => Array.from({ length: count }, (_, at) => ({ url: `http://cdn/${at}.jpg` }));
/**
 * Finds the tiles by the start of their label, in the order drawn.
 */
const tiles = () => screen.queryAllByLabelText(/^添加/).map((tile) => tile.props.accessibilityLabel);

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
// The phone and the spies outlive a test, so both are put back for the next one.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  playPhone('android');
});

describe.each(['grid', 'typed'] as const)('the %s picker', (layout) => {
  // Four uploads run at once and end out of order, which shows that a result finds its picture by
  // path and not by place.
  test('uploads side by side, and keeps order, failures and deletions apart', async () => {
    const uploads = holdUploads();
    const reported = await showPicker(layout, 0);
    await pickPictures('/a.jpg', '/b.jpg', '/c.jpg', '/d.jpg');
    expect(reported()).toEqual({ images: uploads.paths().map((tempPath) => ({ tempPath })) });

    // A share of 0.375 is shown as 37.50%, and the other three stay at 0%.
    await uploads.report('/b.jpg', 0.375);
    expect(screen.getAllByText(/%$/).map((text) => text.props.children)).toEqual([
      '0%',
      '37.50%',
      '0%',
      '0%',
    ]);

    // `/a.jpg` goes while its upload is still running, so `/b.jpg` moves to the first place. When
    // `/a.jpg` finishes later, it must not come back or land on another picture.
    fireEvent.press(screen.getByLabelText('删除第1张图片'));
    await uploads.fail('/c.jpg');
    await uploads.finish('/d.jpg', '/a.jpg', '/b.jpg');
    const uploaded = {
      id: expect.any(Number),
      url: expect.stringMatching(/^http/),
      contentType: expect.any(String),
    };
    expect(reported()?.images).toEqual([
      expect.objectContaining({ ...uploaded, tempPath: '/b.jpg' }),
      { tempPath: '/c.jpg', failed: true },
      expect.objectContaining({ ...uploaded, tempPath: '/d.jpg' }),
    ]);
    expect(screen.getByText('上传失败')).toBeVisible();
    expect(screen.queryByText(/%$/)).toBeNull();
  });

  // After the first tap the second picture lies under the same cross; a tap 200 ms later must not
  // take it too.
  test('loses one picture by a double tap on its cross', async () => {
    const reported = await showPicker(layout, 0, { images: stored(3) });
    await touch('删除第1张图片');
    await touch('删除第1张图片', 200);
    expect(reported()?.images).toEqual(stored(3).slice(1));
  });

  // The first upload ends after its video was deleted, so the last report has to stay `null`. The
  // second one runs undisturbed and brings a still.
  test('reports a video with its still, but not one that was deleted meanwhile', async () => {
    const uploads = holdUploads();
    const reported = await showPicker(layout, 1);
    await pickVideo('x:/a.mp4');
    fireEvent.press(screen.getByLabelText('删除视频'));
    await uploads.finish('file:///a.mp4');
    expect(reported()).toEqual({ video: null });

    await pickVideo('x:/b.mp4');
    await uploads.finish('file:///b.mp4');
    expect(reported()?.video).toMatchObject({
      tempPath: 'x:/b.mp4',
      thumUrl: expect.stringMatching(/^http/),
    });
  });
});

test.each([
  ['grid', 'ios', 'file:///a.mp4', 'file:///a.mp4'],
  ['grid', 'android', 'file:///a.mp4', 'file://///a.mp4'],
  ['grid', 'android', '/a.mp4', 'file:///a.mp4'],
  ['typed', 'ios', 'file:///a.mp4', 'file://///a.mp4'],
] as const)('the %s picker on %s uploads the video %s from %s', async (layout, system, address, path) => {
  playPhone(system);
  const uploads = holdUploads();
  await showPicker(layout, 1);
  await pickVideo(address);
  expect(uploads.paths()).toEqual([path]);
});

// The typed picker of type 2 offers both tiles, so one mounting serves for both refusals.
test('denied photos and a cancelled video choice change nothing', async () => {
  hostStandIn.set({ photoStatus: 2 });
  const reported = await showPicker('typed', 2);
  await pickVideo(undefined);
  fireEvent.press(screen.getByLabelText('添加图片'));
  await pass(500);
  expect(hostStandIn.hostedScreens()).toEqual(['AlbumSettingsModal']);
  expect(reported()).toBeUndefined();
});

// The grid drops its tile at exactly 99 pictures, while the typed picker keeps it. There, a
// picture rules out the video tile, and a video rules out both.
test.each([
  ['grid', 25, 98, false, ['添加图片']],
  ['grid', 0, 99, false, []],
  ['grid', 1, 0, true, []],
  ['grid', 3, 0, false, []],
  ['typed', 2, 0, false, ['添加图片', '添加视频']],
  ['typed', 2, 99, false, ['添加图片']],
  ['typed', 0, 0, true, []],
] as const)(
  '%s type %d with %d pictures (video: %p) offers %j',
  async (layout, type, count, video, offered) => {
    await showPicker(layout, type, { images: stored(count), video: video ? { url: 'http://cdn/v' } : null });
    expect(tiles()).toEqual(offered);
  },
);

// The widths differ widely, 375 against 1920, so a size taken from the screen would show at once.
describe('in a window narrower than the screen', () => {
  const before = { window: Dimensions.get('window'), screen: Dimensions.get('screen') };
  beforeEach(() =>
    Dimensions.set({ window: { ...before.window, width: 375 }, screen: { ...before.screen, width: 1920 } }),
  );
  // `Dimensions` is global, so the old measures are put back for what runs afterwards.
  afterAll(() => Dimensions.set(before));

  const items = { images: stored(3), onChange() {} };
  // At 375 one design unit is 0.5. The plain grid has 351 inside and gaps of 6, so a side is (351
  // - 12) / 3 = 113. With its own measures it has 260 inside and one gap of 10, so (260 - 10) / 2
  // = 125. The last cell of a full row has no margin.
  test.each([
    ['the grid', <MediaPicker key="" {...items} />, 113, [6, 6, 0]],
    [
      'a grid with its own measures',
      <MediaPicker key="" {...items} width={600} marginH={40} countInRow={2} interval={20} />,
      125,
      [10, 0, 10],
    ],
    ['the typed picker', <TypedMediaPicker key="" {...items} />, 108, [9.5, 9.5, 0]],
    [
      'a typed picker with its own measures',
      <TypedMediaPicker key="" {...items} imgSize={90} itemMarginRight={9} />,
      90,
      [9, 9, 0],
    ],
  ])('the cells of %s fit their row', async (_, picker, side, margins) => {
    await show(picker);
    const cells = screen.getAllByTestId('media-cell').map((cell) => StyleSheet.flatten(cell.props.style));
    expect(cells).toMatchObject(margins.map((marginRight) => ({ width: side, height: side, marginRight })));
  });
});

describe('a tap on a picture', () => {
  const images = [...stored(1), { tempPath: '/local.jpg' }];

  test("gives the host's previewer all of them, the local one without a suffix", async () => {
    hostStandIn.set({ offersPreviewImages: true });
    await showPicker('grid', 0, { images });
    fireEvent.press(screen.getByLabelText('第2张图片'));
    await pass();
    // The mocked measure gives each thumbnail the same frame, hence the frame twice.
    const frame = { x: 1, y: 2, width: 3, height: 4 };
    const urls = ['http://cdn/0.jpg?imageView2/0/format/jpg', '/local.jpg'];
    expect(hostStandIn.callsOf('previewImages')).toEqual([
      [{ urls, currentUrl: '/local.jpg', positions: [frame, frame] }],
    ]);
  });

  // The index is 0 although the second picture was tapped, because the list holds that one alone.
  test("gives the app's viewer that one alone", async () => {
    const viewer = jest.spyOn(ImagePreview, 'show').mockImplementation();
    await showPicker('typed', 0, { images });
    fireEvent.press(screen.getByLabelText('第2张图片'));
    expect(viewer).toHaveBeenCalledWith({ images: ['/local.jpg'], index: 0 });
  });
});
