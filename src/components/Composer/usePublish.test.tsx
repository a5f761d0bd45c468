import { act, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { type MediaChange, TypedMediaPicker } from '@/components/MediaPicker';
import { notice } from '@/platform/dialogs';
import { back, currentPage, open } from '@/platform/navigation';
import { Api } from '@/services/api';
import { store } from '@/store';
import { backend, show, SHOWN_PATH, signIn } from '@testing/app';
import { holdUploads, pickPictures, postsSent } from '@testing/composer';
import { pass, tap } from '@testing/steps';

import { ComposerFrame, step, usePublish } from '.';

// The home tab lies below every page here and is not what is tested.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

type Differences = Pick<Parameters<typeof usePublish>[0], 'certifiedOnly' | 'whileUploading'> & {
  refusalText?: string;
};

const announced = jest.fn();

function Composer(differences: Differences) {
  const [{ images = [] }, setPicked] = useState<MediaChange>({});
  const { publish, cardGuide } = usePublish({
    ...differences,
    media: () => images,
    send: () => Api.createPost({ content: '内容', medias: images }),
    handOver: () => [step.wait(2000), step.move(back), announced],
  });
  return (
    <ComposerFrame title="写" onPublish={publish}>
      <TypedMediaPicker images={images} onChange={setPicked} />
      {cardGuide}
    </ComposerFrame>
  );
}

const PUBLISHING = { kind: 'loading', text: '发布中', mask: true };
const said = (text: string) => ({ kind: 'text', text, mask: false });

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
  announced.mockClear();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  ['refused', undefined, '系统繁忙，请稍后再试'],
  ['refused', '发布失败', '发布失败'],
  ['html', '发布失败', '发布失败，请稍后重试'],
] as const)('a %s request says so, and the next tap publishes once', async (trouble, refusalText, text) => {
  backend().troubles.set(trouble, { path: '/post/create', once: true });
  await show(<Composer refusalText={refusalText} />);
  await tap('确定发布');
  expect(notice.get()).toEqual(said(text));

  await tap('确定发布');
  await pass(1600);
  await tap('确定发布');
  await pass(400);
  expect(postsSent()).toHaveLength(2);
  expect(announced).toHaveBeenCalledTimes(1);
});

test('without a professional identity the card shows, and nothing is sent', async () => {
  await signIn('uncertified');
  await show(<Composer certifiedOnly />);
  await tap('确定发布');
  expect(screen.getByText('创建名片')).toBeOnTheScreen();
  expect(store.getState().profession.actionType).toBe('null');
  expect([notice.get(), postsSent()]).toEqual([undefined, []]);
});

describe('a tap while pictures upload', () => {
  async function tapWhileUploading(whileUploading?: Differences['whileUploading']) {
    const uploads = holdUploads();
    await show(<Composer whileUploading={whileUploading} />);
    await pickPictures('/a.jpg', '/b.jpg');
    await tap('确定发布');
    return uploads;
  }

  test('waits for the last of them and sends them uploaded', async () => {
    const uploads = await tapWhileUploading();
    await uploads.finish('/b.jpg');
    expect([notice.get(), postsSent()]).toEqual([PUBLISHING, []]);
    await uploads.finish('/a.jpg');
    expect(postsSent()).toMatchObject([{ images: [{ id: expect.any(Number) }, { id: expect.any(Number) }] }]);
  });

  test.each([
    ['ignore', undefined],
    [{ toast: '缺少字段未填写' }, said('缺少字段未填写')],
  ] as const)('is over at once with %j, which still names a failed one', async (manner, shown) => {
    const uploads = await tapWhileUploading(manner);
    expect(notice.get()).toEqual(shown);
    await uploads.finish('/a.jpg');
    await uploads.fail('/b.jpg');
    await tap('确定发布');
    expect([notice.get(), postsSent()]).toEqual([said('上传失败，请删除后重试'), []]);
  });

  test('ends when one fails', async () => {
    const uploads = await tapWhileUploading();
    await uploads.fail('/b.jpg');
    expect([notice.get(), postsSent()]).toEqual([said('上传失败，请删除后重试'), []]);
  });

  test('ends 30 s after the last progress, and sends nothing by itself afterwards', async () => {
    const uploads = await tapWhileUploading();
    await pass(20_000);
    await uploads.report('/a.jpg', 0.1);
    await pass(29_000);
    expect(notice.get()).toEqual(PUBLISHING);
    await pass(1000);
    expect(notice.get()).toEqual(said('还在上传，请稍后再发布'));
    await uploads.finish('/a.jpg', '/b.jpg');
    expect(postsSent()).toEqual([]);
  });

  test('ends when the page is left', async () => {
    const uploads = await tapWhileUploading();
    act(() => back());
    await uploads.finish('/a.jpg', '/b.jpg');
    expect([notice.get(), postsSent()]).toEqual([undefined, []]);
  });
});

test('leaving during the delay spares the next page', async () => {
  await show(<Composer />);
  await tap('确定发布');
  act(() => back());
  await pass(100);
  act(() => open('/pages/circle/index'));
  await pass(1900);
  expect(announced).toHaveBeenCalledTimes(1);
  expect(currentPage().path).toBe('/pages/circle/index');
});

test("another account gets nothing of the former one's post", async () => {
  await show(<Composer />);
  await tap('确定发布');
  await signIn('admin');
  await pass(2000);
  expect(postsSent()).toHaveLength(1);
  expect(announced).not.toHaveBeenCalled();
});

test('the back key does nothing until the response has come', async () => {
  const release = backend().troubles.set('silent', { path: '/post/create', once: true });
  await show(<Composer />);
  await tap('确定发布');
  act(() => hostStandIn.pressBackKey());
  await pass(400);
  expect(currentPage().path).toBe(SHOWN_PATH);

  release();
  await pass();
  act(() => hostStandIn.pressBackKey());
  await pass(400);
  expect(currentPage().path).not.toBe(SHOWN_PATH);
});

test('a published form that stays open, since it was covered at its time to go, sends nothing more', async () => {
  await show(<Composer />);
  await tap('确定发布');
  act(() => open('/pages/login/agreement'));
  await pass(2400);
  act(() => back());
  await pass(400);
  await tap('确定发布');
  expect(postsSent()).toHaveLength(1);
});
