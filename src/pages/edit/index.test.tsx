/*
 * Runs the profile overview and its edit pages against a test backend, mostly by tapping words and
 * reading what is shown, sent or opened. Many cases turn on timing: answers are held back with
 * 'silent' and released later, uploads are held, and the clock is moved by hand. They fix what may
 * happen while a save is under way, and where the member ends up afterwards.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import { notice } from '@/platform/dialogs';
import { back, currentPage, open } from '@/platform/navigation';
import { store } from '@/store';
import { backend, showPage, signIn } from '@testing/app';
import { holdUploads } from '@testing/composer';
import { goBack, move, pass, sentTo, tap, type } from '@testing/steps';

// Stands in for the system's file chooser and answers at once with a fixed path.
jest.mock('@/platform/media/chooser', () => ({ chooseFile: async () => 'file:///portrait.png' }));

const OVERVIEW = '/pages/edit/index';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

/**
 * The 400 ms let a page or sheet opened by the tap settle before the next words are looked for.
 */
async function go(words: string) {
  await tap(words);
  await pass(400);
}

const shownOf = (texts: string[]) => texts.filter((text) => screen.queryByText(text));

// Right 0 shows none of the three rows, 1 shows all of them, and 2 leaves out the member search.
test.each([
  [0, []],
  [1, ['多账号管理', '搜索用户', '日志']],
  [2, ['多账号管理', '日志']],
])('the account right %d shows %j', async (right, rows) => {
  User.currentUser = User.parseJson({ ...User.currentUser?.toJson(), allow_son_account: right });
  await showPage(OVERVIEW);
  expect(shownOf(['多账号管理', '搜索用户', '日志'])).toEqual(rows);
});

test.each([
  ['certified', ['职业信息', '医生', '心内科']],
  ['uncertified', []],
  ['anonymous', []],
] as const)('of the profession, the account %s sees %j', async (account, texts) => {
  await signIn(account);
  await showPage(OVERVIEW);
  expect(shownOf(['基本资料', '职业信息', '医生', '心内科', '手机号'])).toEqual(['基本资料', ...texts]);
});

test('a new certification starts from the present one and leads back', async () => {
  await showPage(OVERVIEW);
  for (const words of ['修改资料', '医生', '下一步（1/2）']) await go(words);
  // The name was not typed here: it comes from the present certification.
  expect(screen.getByDisplayValue('李思齐')).toBeVisible();
  for (const words of ['职称', '主任医师', '完成（2/2）']) await go(words);
  await pass(1000);
  expect(currentPage().path).toBe(OVERVIEW);
  expect(screen.getByText('主任医师')).toBeVisible();
});

test('a late certification does not overwrite the form being filled', async () => {
  // Holds back the certification that the overview asks for, until `release` is called.
  const release = backend().troubles.set('silent', { path: '/user-auth/info' });
  await showPage(OVERVIEW);
  for (const words of ['修改资料', '医学生', '下一步（1/2）']) await go(words);
  await type('请输入真实姓名', '李四');
  // The answer arrives after the name has been typed and must not put the old name back.
  release();
  await pass();
  expect(store.getState().profession.inputData.real_name).toBe('李四');
});

test('"女" is sent as 0, with the rest of the profile', async () => {
  await signIn('uncertified');
  await showPage(OVERVIEW);
  await go('性别');
  // One step down on the slider moves the choice from "男" to "女", without a drag gesture.
  fireEvent(screen.getByRole('slider'), 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } });
  await go('确定');
  // The request carries the whole profile, so the fields left alone must go along unchanged. The 0
  // must also survive as a value and not be dropped as empty.
  expect(sentTo('/user/profile')).toEqual([
    { nickname: '医学生小吴', gender: 0, intro: '大五，备考中', description: '' },
  ]);
  expect(shownOf(['修改成功', '女', '男'])).toEqual(['修改成功', '女']);
});

test('while a gender is being saved, the member can change nothing else, nor leave', async () => {
  // A page beneath the overview gives the back key somewhere to go, so staying put proves that it
  // was blocked.
  await showPage('/pages/official/index');
  await move(() => open(OVERVIEW));
  const save = backend().troubles.set('silent', { path: '/user/profile' });
  await go('性别');
  await go('确定');
  expect(notice.get()).toMatchObject({ kind: 'loading', mask: true });
  await move(hostStandIn.pressBackKey);
  expect(currentPage().path).toBe(OVERVIEW);
  save();
  await pass();
  // The same key works once the save is done, so the block ends with it.
  await move(hostStandIn.pressBackKey);
  expect(currentPage().path).toBe('/pages/official/index');
});

test.each([
  ['/pages/edit/edit-name/index', '请输入名称', 'nickname'],
  ['/pages/edit/edit-intro/index', '请输入签名', 'intro'],
  ['/pages/edit/edit-desc/index', '请输入简介', 'description'],
] as const)(
  '%s refuses blanks, keeps the text through a refusal and a page above, and goes back once',
  async (path, prompt, key) => {
    // A third page lies beneath the overview: going back twice by mistake would end there and be
    // noticed.
    await showPage('/pages/profession/detail');
    act(() => {
      open(OVERVIEW);
      open(path);
    });
    await pass(400);
    const field = screen.getByPlaceholderText(prompt);
    // A plain space, a full-width space and a line break: all of them count as blank.
    fireEvent.changeText(field, ' 　\n');
    await tap('确定');
    expect(screen.getByText(prompt)).toBeVisible();
    expect(sentTo('/user/profile')).toEqual([]);

    backend().troubles.set('refused', { once: true });
    fireEvent.changeText(field, ' 心内 ');
    await tap('确定');
    expect(shownOf(['设置成功', '系统繁忙，请稍后再试'])).toEqual(['系统繁忙，请稍后再试']);
    await move(() => open('/pages/official/index'));
    await goBack();
    await tap('确定');
    // Tap and submit follow each other, but the second must not send again. With the refused try
    // that makes two requests in all.
    fireEvent(field, 'submitEditing');
    // One millisecond before the two seconds are over the page still stands. The 3000 ms after
    // that leave time for a second move back, which must not come.
    await pass(1999);
    expect(currentPage().path).toBe(path);
    await pass(3000);
    expect(currentPage().path).toBe(OVERVIEW);
    // The edited key overrides its own entry in the profile. The spaces around the word are sent
    // as typed; trimming serves just the check for blanks.
    const sent = {
      nickname: '李思齐',
      gender: '0',
      intro: '认真看病，好好记录',
      description: '',
      [key]: ' 心内 ',
    };
    expect(sentTo('/user/profile')).toEqual([sent, sent]);
  },
);

test('whoever goes back after a save stays on the overview', async () => {
  await showPage(OVERVIEW);
  await go('名称');
  await tap('确定');
  // The member leaves before the page would do so by itself. The move that is still due must then
  // not take the overview away too.
  act(() => back());
  await pass(3000);
  expect(currentPage().path).toBe(OVERVIEW);
});

// An upload needs both requests, and a refusal of either one has to end in the same message, with
// no second try and no profile request.
test.each(['/upload-token', '/upload-key'])(
  'a refusal of %s is told and leaves the avatar as it was',
  async (path) => {
    backend().troubles.set('refused', { path });
    await showPage('/pages/edit/edit-avatar/index');
    for (const words of ['更换头像', '从相册选择']) await go(words);
    await pass(100);
    expect(sentTo(path)).toHaveLength(1);
    expect(shownOf(['上传中', '上传失败，请稍后重试', '修改成功'])).toEqual(['上传失败，请稍后重试']);
    expect(sentTo('/user/profile')).toEqual([]);
  },
);

test('a new avatar is saved also when a page opens above it at once', async () => {
  await showPage('/pages/edit/edit-avatar/index');
  for (const words of ['更换头像', '从相册选择']) await go(words);
  // Another page covers this one while the upload runs. Covering is not leaving, so the save goes
  // on.
  await move(() => open('/pages/official/index'));
  await pass(100);
  expect(sentTo('/user/profile')).toMatchObject([{ media_id: expect.any(Number) }]);
});

test('whoever leaves while a new avatar uploads keeps the old one', async () => {
  const uploads = holdUploads();
  await showPage('/pages/edit/edit-avatar/index');
  for (const words of ['更换头像', '从相册选择']) await go(words);
  await move(hostStandIn.pressBackKey);
  // The back key only brings up the question; this answer leaves the page. The upload finishes
  // afterwards, and its media id must not reach the profile.
  await go('退出');
  await uploads.finish(...uploads.paths());
  expect([currentPage().path, sentTo('/user/profile').filter((sent) => 'media_id' in sent)]).toEqual([
    '/pages/tabbar/home',
    [],
  ]);
  jest.restoreAllMocks();
});

test('a new avatar is seen to be at work until it is saved', async () => {
  const save = backend().troubles.set('silent', { path: '/user/profile' });
  await showPage('/pages/edit/edit-avatar/index');
  for (const words of ['更换头像', '从相册选择']) await go(words);
  // The upload is long done after three seconds, but the profile request is still held, so the
  // overlay has to stay.
  await pass(3000);
  expect(shownOf(['上传中', '修改成功'])).toEqual(['上传中']);
  save();
  await pass();
  expect(shownOf(['上传中', '修改成功'])).toEqual(['修改成功']);
});
