import { fireEvent, screen } from '@testing-library/react-native';

import { ImagePreview } from '@/components/ImagePreview';
import { Media } from '@/models/Media';
import { PlatformImage } from '@/platform/Image';
import { settle, show } from '@testing/app';

import { ImageGrid } from './ImageGrid';
import { MediaBlock } from './MediaBlock';
import { mediaBox } from './mediaBox';

const CDN = 'https://cdn.test/';
const JPEG = '?imageView2/0/format/jpg';

const picture = (name: string | number, size = {}) => new Media({ url: CDN + name, ...size });
const pictures = (count: number) => Array.from({ length: count }, (_, index) => picture(index));
const video = (size = {}) =>
  new Media({ type: 'video/mp4', url: `${CDN}v`, thumb_url: `${CDN}still`, ...size });

const drawn = () => screen.UNSAFE_queryAllByType(PlatformImage);
const fail = (index: number) =>
  drawn()
    .slice(index, index + 1)
    .forEach((image) => fireEvent(image, 'error'));

async function tapPicture(index: number) {
  screen
    .getAllByLabelText('查看图片')
    .slice(index, index + 1)
    .forEach((image) => fireEvent.press(image));
  await settle();
}

afterEach(() => jest.restoreAllMocks());

test.each([
  [picture('long', { width: 1000, height: 4000 }), { width: 380, height: 476, isLong: true }],
  [picture('tall', { width: 1000, height: 2000 }), { width: 238, height: 476 }],
  [picture('wide', { width: 2000, height: 1000 }), { width: 476, height: 238 }],
  [picture('sizeless', { width: 2000 }), { width: 476, height: 476 }],
  [video({ width: 720, height: 1440 }), { width: 238, height: 476 }],
  [video(), { width: 692, height: 389.25 }],
])('the box of a single media, case %#', (media, box) => {
  expect(mediaBox(media)).toEqual(box);
});

test.each([
  ['one picture', <MediaBlock key="" medias={pictures(1)} />, 1, 476, undefined],
  ['a picture beside a video', <MediaBlock key="" medias={[video(), picture(0)]} />, 1, 344, undefined],
  ['four', <MediaBlock key="" medias={pictures(4)} />, 4, 232, undefined],
  ['nine', <MediaBlock key="" medias={pictures(9)} />, 9, 228, undefined],
  ['ten', <MediaBlock key="" medias={pictures(10)} />, 9, 228, '+ 1'],
  ['all ten', <MediaBlock key="" medias={pictures(10)} isShowAllImages />, 10, 228, undefined],
  ['a strip', <ImageGrid key="" medias={pictures(5)} isSingleLine width={660} marginR={7} />, 3, 196, '+ 2'],
])('%s: thumbnails of the size shown', async (_, block, count, width, mask) => {
  await show(block);
  expect(drawn().map((image) => image.props.src)).toEqual(
    pictures(count).map(({ url }) => `${url}?imageView2/1/w/${width}/format/jpg`),
  );
  expect(screen.queryByText(/^\+/)?.props.children).toBe(mask);
});

test('the host previews a whole grid, very wide pictures reduced and failed ones bare', async () => {
  hostStandIn.set({ offersPreviewImages: true });
  await show(<ImageGrid isSingleLine medias={[picture(0, { width: 4000 }), ...pictures(4).slice(1)]} />);
  fail(0);
  fail(1);
  expect(drawn()[1]?.props.src).toBe(`${CDN}1`);
  await tapPicture(1);
  const urls = [`${CDN}0?imageMogr2/thumbnail/!55p`, `${CDN}1`, `${CDN}2${JPEG}`, `${CDN}3${JPEG}`];
  const frame = expect.objectContaining({ width: 100 });
  expect(hostStandIn.callsOf('previewImages')).toEqual([
    [{ urls, currentUrl: urls[1], positions: [frame, frame, frame] }],
  ]);
});

test.each([
  [1, false, [JPEG]],
  [1, true, ['']],
  [2, false, ['', '']],
  [3, true, ['', JPEG, JPEG]],
  [4, true, [JPEG, JPEG, JPEG, JPEG]],
])('the app’s viewer for %i pictures, the first failing: %s', async (count, fails, suffixes) => {
  const viewer = jest.spyOn(ImagePreview, 'show').mockImplementation();
  await show(<MediaBlock medias={pictures(count)} />);
  if (fails) fail(0);
  await tapPicture(count - 1);
  expect(viewer).toHaveBeenCalledWith({
    images: suffixes.map((suffix, index) => CDN + index + suffix),
    index: count - 1,
  });
});
