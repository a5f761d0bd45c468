/*
 * Tests publishing from the tap on the button until the composer closes and the feeds hear of the
 * post. A small composer is shown against a simulated backend, with uploads that each test
 * finishes or fails by hand and a clock that it moves itself. The checks read the current notice,
 * the requests sent, the page on top and the events heard. Two waits of 2000 ms matter throughout:
 * one in `takePost` before the feeds are told, and one in `leavePost` before the page closes.
 */
import { act, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Keyboard, type KeyboardEventListener } from 'react-native';

import { allMedia, type MediaChange, TypedMediaPicker } from '@/components/MediaPicker';
import { postCreated } from '@/models/postEvents';
import { userListUpdated } from '@/models/User';
import { notice } from '@/platform/dialogs';
import { chooseFile } from '@/platform/media/chooser';
import { back, currentPage, open } from '@/platform/navigation';
import { Api } from '@/services/api';
import { store } from '@/store';
import { backend, show, SHOWN_PATH, signIn } from '@testing/app';
import { answerPhotoPicker, hearNames, holdUploads, pickPictures, postsSent } from '@testing/composer';
import { goBack, move, pass, tap, tapAndWait } from '@testing/steps';

import { ComposerFrame, leavePost, takePost, usePublish } from '.';

// The home tab lies below every page here and is not what is tested.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

const ABOVE = '/pages/official/index';
const heard = hearNames(userListUpdated, postCreated);
/**
 * In this order, because `announcePost` tells of the user before it tells of the post.
 */
const TOLD = ['User_listUpdated', 'POST_EVENT_CREATED'];

/**
 * The text is fixed, so a post can be sent without pictures. `picked` feeds both the wait for
 * uploads and the request, so a picture added or deleted during the wait changes what is sent.
 */
function Composer({ certifiedOnly }: { certifiedOnly?: boolean }) {
  const [picked, setPicked] = useState<MediaChange>({});
  const media = allMedia(picked);
  const { frame, cardGuide } = usePublish({
    hasWork: media.length > 0,
    certifiedOnly,
    media,
    send: () => Api.createPost({ content: '内容', medias: media }),
    onAccepted: (response) => takePost(response),
    leave: leavePost,
  });
  return (
    <ComposerFrame title="写" {...frame}>
      <TypedMediaPicker type={2} {...picked} onChange={setPicked} />
      {cardGuide}
    </ComposerFrame>
  );
}

/**
 * Only the coordinates are filled in, and the cast covers the event's other fields. The keyboard's
 * lower edge lies at 508 + 336 = 844.
 */
const KEYBOARD = {
  endCoordinates: { screenX: 0, screenY: 508, width: 390, height: 336 },
} as Parameters<KeyboardEventListener>[0];

/**
 * Both notices have the same words; only `mask` tells the wait for uploads from the request
 * itself.
 */
const UPLOADING = { kind: 'loading', text: '发布中', mask: false };
const PUBLISHING = { ...UPLOADING, mask: true };
const said = (text: string) => ({ kind: 'text', text, mask: false });

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
// Restoring also removes the spy on `Keyboard.addListener`, which would otherwise stay for the
// next test.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  ['refused', '系统繁忙，请稍后再试'],
  ['html', '网络异常，内容可能已发布，请稍后重试'],
] as const)('a %s request says so, and the next tap publishes once', async (trouble, text) => {
  backend().troubles.set(trouble, { path: '/post/create', once: true });
  await show(<Composer />);
  await tap('确定发布');
  expect(notice.get()).toEqual(said(text));

  // Three taps make two requests: the one in trouble and the accepted one. The third tap comes
  // 1600 ms into the stay and sends nothing; 400 ms later the 2000 ms are over and the feeds are
  // told once.
  await tap('确定发布');
  await pass(1600);
  await tap('确定发布');
  await pass(400);
  expect(postsSent()).toHaveLength(2);
  expect(heard()).toEqual(TOLD);
});

// The trouble is not limited to one request, yet only one is counted: the second tap finds the
// post and does not create it again.
test('a post whose response was lost is found by the next tap, which ends like any success', async () => {
  backend().troubles.set('halfway', { path: '/post/create' });
  await show(<Composer />);
  await tap('确定发布');
  await tap('确定发布');
  expect(notice.get()).toMatchObject({ kind: 'success', text: '发布成功' });
  await pass(2000);
  expect([currentPage().path === SHOWN_PATH, postsSent().length, heard()]).toEqual([false, 1, TOLD]);
});

test('without a professional identity the card shows, and nothing is sent', async () => {
  await signIn('uncertified');
  await show(<Composer certifiedOnly />);
  await tap('确定发布');
  expect(screen.getByText('创建名片')).toBeOnTheScreen();
  // The store holds the word 'null' here, not the value null.
  expect(store.getState().profession.actionType).toBe('null');
  expect([notice.get(), postsSent()]).toEqual([undefined, []]);
});

describe('a tap while pictures upload', () => {
  async function tapWhileUploading() {
    const uploads = holdUploads();
    await show(<Composer />);
    await pickPictures('/a.jpg', '/b.jpg');
    await tap('确定发布');
    return uploads;
  }

  test('waits for the last of them and sends them uploaded', async () => {
    const uploads = await tapWhileUploading();
    // The second picture is through first, which shows that the wait is for all of them and not
    // for the last in the row.
    await uploads.finish('/b.jpg');
    expect([notice.get(), postsSent()]).toEqual([UPLOADING, []]);
    await uploads.finish('/a.jpg');
    expect(postsSent()).toMatchObject([{ images: [{ id: expect.any(Number) }, { id: expect.any(Number) }] }]);
  });

  test('ends when one fails', async () => {
    const uploads = await tapWhileUploading();
    // The other picture is still loading: one failure ends the wait at once.
    await uploads.fail('/b.jpg');
    expect([notice.get(), postsSent()]).toEqual([said('上传失败，请删除后重试'), []]);
  });

  test('ends when they have stalled, and sends nothing by itself afterwards', async () => {
    const uploads = await tapWhileUploading();
    // The limit runs from the last progress and not from the tap. Progress after 20 000 ms starts
    // it anew, so 29 000 ms later the wait still goes on, and it ends at 30 000.
    await pass(20_000);
    await uploads.report('/a.jpg', 0.1);
    await pass(29_000);
    expect(notice.get()).toEqual(UPLOADING);
    await pass(1000);
    expect(notice.get()).toEqual(said('上传失败，请删除后重试'));
    // Uploads that come through after the failure must not revive the ended attempt.
    await uploads.finish('/a.jpg', '/b.jpg');
    expect(postsSent()).toEqual([]);
  });

  test.each([
    ['the back key', () => move(hostStandIn.pressBackKey)],
    ['the arrow', () => tapAndWait('返回')],
    ['"取消"', () => tapAndWait('取消')],
  ])('asks before %s ends it, and whoever leaves has published nothing', async (_, leave) => {
    const uploads = await tapWhileUploading();
    await leave();
    // The uploads end while the question is still open, so an answer of "退出" has to win over a
    // post that is ready to go.
    await uploads.finish('/a.jpg', '/b.jpg');
    await tapAndWait('退出');
    await pass(1000);
    expect([currentPage().path === SHOWN_PATH, postsSent()]).toEqual([false, []]);
  });

  test('publishes for whoever was asked and has stayed', async () => {
    const uploads = await tapWhileUploading();
    await move(hostStandIn.pressBackKey);
    // Nothing goes out before the member has answered, though all is uploaded; staying then lets
    // the same tap go through.
    await uploads.finish('/a.jpg', '/b.jpg');
    expect(postsSent()).toEqual([]);
    // The dialog's own, above the composer's.
    await tapAndWait('取消');
    await pass(1000);
    expect(postsSent()).toHaveLength(1);
  });

  // Both end the wait without a notice, since the member knows what they did. The empty objects
  // match any picture, so only the number is compared: one after the deletion, two otherwise.
  test.each([
    ['deletes one of them', () => tap('删除第1张图片'), [{}]],
    ['writes on', (showKeyboard: () => void) => act(showKeyboard), [{}, {}]],
  ])('ends when the member %s, and the next tap publishes', async (_, goOn, images) => {
    // Set before the composer is shown, so that its listeners are recorded and can be called as if
    // the keyboard had come up.
    const listen = jest.spyOn(Keyboard, 'addListener');
    const uploads = await tapWhileUploading();
    await goOn(() => {
      for (const [event, listener] of listen.mock.calls) if (event === 'keyboardDidShow') listener(KEYBOARD);
    });
    await uploads.finish('/a.jpg', '/b.jpg');
    expect([notice.get(), postsSent()]).toEqual([undefined, []]);
    await tap('确定发布');
    expect(postsSent()).toMatchObject([{ images }]);
  });

  test('waits for one more that the member is just choosing', async () => {
    const uploads = await tapWhileUploading();
    await tap('添加图片');
    // Two finished pictures are not enough while the picker is open. The request must then carry
    // three, one more than at the tap.
    await uploads.finish('/a.jpg', '/b.jpg');
    await pass(1000);
    expect(postsSent()).toEqual([]);
    await answerPhotoPicker('/c.jpg');
    await pass(200);
    await uploads.finish('/c.jpg');
    expect(postsSent()).toMatchObject([{ images: [{}, {}, {}] }]);
  });

  test('keeps the composer open while the request is out, also after another page, and then closes it', async () => {
    const uploads = await tapWhileUploading();
    await move(() => open(ABOVE));
    // The request stays unanswered until `respond` is called.
    const respond = backend().troubles.set('silent', { path: '/post/create' });
    await uploads.finish('/a.jpg', '/b.jpg');
    // It may be where the member is choosing a topic.
    expect(postsSent()).toEqual([]);
    await goBack();
    await pass(100);
    expect(notice.get()).toEqual(PUBLISHING);
    // While the request is out, the back key does not close the composer.
    await move(hostStandIn.pressBackKey);
    expect(currentPage().path).toBe(SHOWN_PATH);

    await move(() => open(ABOVE));
    respond();
    // More than 2000 ms pass with another page on top: the feeds are told, but that page is not
    // closed. The composer's own stay counts from the return to it, hence the further 2000 ms
    // below.
    await pass(2400);
    expect([currentPage().path, postsSent().length, heard()]).toEqual([ABOVE, 1, TOLD]);
    await goBack();
    expect(notice.get()).toMatchObject({ kind: 'success', text: '发布成功' });
    await pass(2000);
    expect(currentPage().path).not.toBe(SHOWN_PATH);
  });
});

test('a video that the phone is still handing over is waited for', async () => {
  const uploads = holdUploads();
  let handOver: (path: string) => void = () => {};
  // A promise runs its function at once, so `handOver` is set before the composer asks for a file.
  jest.mocked(chooseFile).mockReturnValueOnce(new Promise((resolve) => (handOver = resolve)));
  await show(<Composer />);
  await tap('添加视频');
  await tap('确定发布');
  await pass(5000);
  expect(postsSent()).toEqual([]);
  handOver('x:/ward.mp4');
  await pass();
  // Having the file is not enough: it must still be uploaded.
  expect(postsSent()).toEqual([]);
  await uploads.finish('file:///ward.mp4');
  expect(postsSent()).toMatchObject([{ images: [{ id: expect.any(Number) }] }]);
});

test('leaving during the delay spares the next page, and the post still reaches the feeds', async () => {
  await show(<Composer />);
  await tap('确定发布');
  // The member leaves first and opens another page 100 ms later. At 100 + 1900 = 2000 ms the
  // delayed `back` would close that page if it were still carried out.
  act(() => back());
  await pass(100);
  act(() => open(ABOVE));
  await pass(1900);
  expect([currentPage().path, heard()]).toEqual([ABOVE, TOLD]);
});

test("another account gets nothing of the former one's post", async () => {
  await show(<Composer />);
  await tap('确定发布');
  // The account changes within the 2000 ms. `announcePost` compares the user's id before and after
  // its delay and stays silent when they differ.
  await signIn('admin');
  await pass(2000);
  expect([postsSent().length, heard()]).toEqual([1, []]);
});
