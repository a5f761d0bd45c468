/*
 * Runs the photo search through its real pages, from the camera or the album over the crop view to
 * the results and out again. The helpers take the steps that the cases share, and the checks look
 * at what the member sees, what was sent to the two endpoints and which files were deleted.
 * Recognition and search are separate requests, so many cases make one of them fail and count how
 * often each was sent.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { files } from '@/platform/files';
import { host } from '@/platform/host';
import { currentPage, open } from '@/platform/navigation';
import { pressBackKey } from '@/platform/navigation/backKey';
import { cropPicture, resizePicture } from '@/platform/pictureEditor';
import { requestCameraPermission } from '@/platform/scanner';
import { backend, showPage, signIn } from '@testing/app';
import { dragIn, goBack, move, pass, sentTo, tap, tapAndWait } from '@testing/steps';

const CAMERA = '/pages/search-question-by-pic/index';
const RESULTS = '/pages/search-question-by-pic/search-detail';
const RECOGNISE = '/test-bank/ocr-res';
const SEARCH = '/test-bank/search-with-ocr-res';
/**
 * What a cropped file is expected to be read as, to compare with what is sent.
 */
const CROPPED = btoa('cropped');

/**
 * The test renderer lays nothing out, so the size of the crop room has to be reported by hand
 * before the frame is used.
 */
async function layOutCropView() {
  fireEvent(screen.getByTestId('crop-room'), 'layout', {
    nativeEvent: { layout: { width: 400, height: 600 } },
  });
  await pass();
}

async function pickFromAlbum() {
  await showPage(CAMERA);
  await tap('相册');
  await layOutCropView();
}

async function searchFromAlbum() {
  await pickFromAlbum();
  await tapAndWait('确定');
}

/**
 * The shutter is disabled until the camera reports ready, and the object that comes with that
 * event takes the picture.
 */
async function shoot(takePicture: () => Promise<string>) {
  fireEvent(screen.getByTestId('camera'), 'ready', { takePicture });
  await tap('拍照');
}

/**
 * The touch starts at 0, 0, so the position it moves to is also the distance dragged.
 */
function drag(testID: string, pageX: number, pageY: number) {
  fireEvent(screen.getByTestId(testID), 'responderGrant', { nativeEvent: { pageX: 0, pageY: 0 } });
  fireEvent(screen.getByTestId(testID), 'responderMove', { nativeEvent: { pageX, pageY } });
}

/**
 * The addresses passed to `deleteFile` so far, in the order of the calls.
 */
const deleted = () => jest.mocked(files.deleteFile).mock.calls.flat();

/**
 * The heading of the banks shows that the page itself was drawn; no match and no notice may stand
 * on it.
 */
function expectNoMatch() {
  expect(currentPage().path).toBe(RESULTS);
  expect(screen.getByText('相关题库')).toBeVisible();
  expect(screen.queryByText('题目1')).toBeNull();
  expect(screen.queryByTestId(/^notice:/)).toBeNull();
}

// The mocks are cleared after the sign-in, so its calls do not count in a test, and the timers are
// faked last, so it runs on real ones.
beforeEach(async () => {
  await signIn();
  jest.clearAllMocks();
  jest.spyOn(files, 'deleteFile');
  jest.useFakeTimers();
});

afterEach(() => jest.useRealTimers());

test('without the permission there is no camera, and a link to the settings', async () => {
  jest.mocked(requestCameraPermission).mockResolvedValueOnce(false);
  await showPage(CAMERA);
  await tap('启动相机访问权限');
  expect(hostStandIn.callsOf('openAppSettings')).toHaveLength(1);
  expect(screen.queryByTestId('camera')).toBeNull();
});

test('the shutter waits for the camera, and a failed shot leaves it there', async () => {
  await showPage(CAMERA);
  expect(screen.getByLabelText('拍照')).toBeDisabled();
  await shoot(() => Promise.reject(new Error('Busy')));
  expect(screen.queryByText('加载中...')).toBeNull();
  expect(screen.getByLabelText('拍照')).toBeEnabled();
});

// The untouched frame crops the whole resized picture. What is sent must be the result of the
// turn, not the content of the file.
test('a shot is cropped as a portrait, and turned before it is searched', async () => {
  const rotate = jest.spyOn(host, 'rotateImage').mockResolvedValueOnce('turned');
  await showPage(CAMERA);
  await shoot(async () => 'file:///cache/shot.jpg');
  await layOutCropView();
  await tapAndWait('确定');
  expect(cropPicture).toHaveBeenCalledWith(expect.anything(), {
    originX: 0,
    originY: 0,
    width: 810,
    height: 1080,
  });
  expect(rotate).toHaveBeenCalledWith(CROPPED, -90);
  expect(sentTo(RECOGNISE)).toEqual([{ base64: 'turned' }]);
});

// The analysis seen at first belongs to the first match, so it must be gone once the third is
// chosen.
test('an album picture is searched as it is, and the chosen match is shown and shared', async () => {
  await searchFromAlbum();
  expect(sentTo(RECOGNISE)).toEqual([{ base64: CROPPED }]);
  expect(screen.getByText('【教材还原9版答案】')).toBeVisible();

  await tap('题目3');
  expect(screen.getByText('【答案】A')).toBeVisible();
  expect(screen.queryByText('【教材还原9版答案】')).toBeNull();
  await tapAndWait('分享');
  await tapAndWait('朋友圈');
  expect(hostStandIn.callsOf('wechatShareWebpage')).toMatchObject([
    [{ description: '急性心肌梗死24小时内最主要的死因是' }],
  ]);
});

// The picked and the resized file are gone by the time the results show. The cropped one is still
// needed there and goes when that page closes.
test('a search leaves no file behind', async () => {
  await searchFromAlbum();
  expect(deleted()).toEqual(['file:///cache/picked.jpg', 'file:///cache/resized.jpg']);
  await tapAndWait('返回');
  expect(deleted().at(-1)).toBe('file:///cache/cropped.jpg');
});

// The first drag shrinks the frame to its smallest height of 100, the second pushes it to the top
// of the room. From 0 to 100 it lies in the empty strip above the picture.
test('a frame beside the picture crops nothing and goes', async () => {
  await pickFromAlbum();
  drag('crop-bottom-right', 0, -500);
  drag('crop-frame', 0, -500);
  await tap('确定');
  expect(cropPicture).not.toHaveBeenCalled();
  expect(screen.queryByTestId('crop-frame')).toBeNull();
});

test('a failed crop can be tried again', async () => {
  jest.mocked(cropPicture).mockResolvedValueOnce(undefined);
  await searchFromAlbum();
  expect(screen.queryByText('处理中...')).toBeNull();
  await tapAndWait('确定');
  expect(currentPage().path).toBe(RESULTS);
});

test.each([
  ['the back key', pressBackKey, CAMERA],
  ['another page', () => open('/pages/login/private'), '/pages/login/private'],
])('a slow crop runs once, and opens nothing after %s', async (_, interrupt, path) => {
  // The promise below runs its function at once, so `finish` already resolves the crop when it is
  // called.
  let finish = () => {};
  const cropped = { uri: 'file:///cache/late.jpg', width: 1, height: 1 };
  jest.mocked(cropPicture).mockReturnValueOnce(new Promise((resolve) => (finish = () => resolve(cropped))));
  await searchFromAlbum();
  // A second tap while the first crop is still running must not start another.
  await tap('确定');
  expect(screen.getByText('处理中...')).toBeVisible();
  act(() => void interrupt());
  await pass(600);
  finish();
  await pass(600);
  // Nobody will open the late file, so it has to be deleted here.
  expect(deleted()).toContain(cropped.uri);
  expect(cropPicture).toHaveBeenCalledTimes(1);
  expect(currentPage().path).toBe(path);
  expect(screen.queryByText('处理中...')).toBeNull();
});

test.each([
  ['no match', () => backend().switches.set('noPhotoMatch')],
  ['a refused recognition', () => backend().troubles.set('refused', { path: RECOGNISE })],
  ['a failed search', () => backend().troubles.set('html', { path: SEARCH })],
  ['a file that is gone', () => jest.spyOn(files, 'readBase64').mockRejectedValueOnce(new Error('Gone'))],
])('%s ends quietly, with nothing to share', async (_, arrange) => {
  arrange();
  await searchFromAlbum();
  expectNoMatch();
  await tapAndWait('分享');
  expect(screen.queryByText('朋友圈')).toBeNull();
});

// The numbers count the recognitions and searches sent by the end. The trouble strikes once, so a
// repeated request succeeds: [1, 2] means that the recognition was kept and only the search went
// out again. Refused requests keep their count through every chance to load again.
test.each([
  ['a refused recognition is final', 'refused', RECOGNISE, [1, 0]],
  ['a refused search is final', 'refused', SEARCH, [1, 1]],
  ['a photo without a response is sent again', 'html', RECOGNISE, [2, 1]],
  ['a search without a response is sent again, without the photo', 'html', SEARCH, [1, 2]],
] as const)('%s when the member drags, comes back and taps "分享"', async (_, trouble, path, requests) => {
  backend().troubles.set(trouble, { path, once: true });
  await searchFromAlbum();
  dragIn(RESULTS);
  await pass();
  await move(() => open('/pages/login/private'));
  await goBack();
  await tapAndWait('分享');
  expect([RECOGNISE, SEARCH].map((step) => sentTo(step).length)).toEqual(requests);
  expect(screen.queryAllByText('题目1')).toHaveLength(trouble === 'html' ? 1 : 0);
});

test.each([RECOGNISE, SEARCH])(
  'a photo is searched again after the login that had ended at %s',
  async (path) => {
    // The 401 goes to the step under test and to the profile, and the login ends. Such a refusal
    // is not kept, so the photo can be searched after the new sign-in.
    for (const refused of [path, '/user/profile'])
      backend().troubles.set('refused', { path: refused, code: 401, once: true });
    await searchFromAlbum();
    await move(() => open('/pages/login/private'));
    await signIn();
    await goBack();
    expect(screen.getByText('题目1')).toBeVisible();
  },
);

// Without a resized picture there is no crop view to lay out: the album leads straight to the
// results.
test('a picture that cannot be decoded ends like a search without a match', async () => {
  jest.mocked(resizePicture).mockResolvedValueOnce(undefined);
  await showPage(CAMERA);
  await tapAndWait('相册');
  expectNoMatch();
});

// The file exists and could be read. It stays unsent because its address is not in `croppedFiles`.
test('a link cannot have a local file sent off', async () => {
  await files.writeText('file:///documents/private.txt', 'private');
  await showPage(`${RESULTS}?isAlbum=1&uri=file:///documents/private.txt`);
  await pass();
  expectNoMatch();
  expect(sentTo(RECOGNISE)).toEqual([]);
});

test('results that a link has opened do not close the page under them', async () => {
  await showPage('/pages/login/private');
  act(() => open(RESULTS));
  await pass(600);
  await tapAndWait('返回');
  expect(currentPage().path).toBe('/pages/login/private');
});

// Each row taps its words in order. "返回" passes the camera and ends one page further down than
// "再拍一题".
test.each([
  [['再拍一题'], CAMERA],
  [['不是我的题目', '重新拍照搜题'], CAMERA],
  [['不是我的题目', '到社区提问'], '/pages/tabbar/question-answer'],
  [['返回'], '/pages/tabbar/home'],
])('%j leads from the results to %s', async (taps, path) => {
  await searchFromAlbum();
  for (const words of taps) await tapAndWait(words);
  expect(currentPage().path).toBe(path);
});
