import { screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import { notice } from '@/platform/dialogs';
import { currentPage } from '@/platform/navigation';
import { backend, showPage, signIn } from '@testing/app';
import { holdUploads } from '@testing/composer';
import { move, pass, sentTo, tap, tapAndWait, type } from '@testing/steps';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

const saves = () => sentTo('/user/profile').filter((sent) => 'gender' in sent);

test.each(['android', 'ios'] as const)('a returning member finishes at once on %s', async (system) => {
  hostStandIn.set({ system });
  await signIn();
  const avatar = User.currentUser?.profile.avatar.content;
  await showPage('/pages/login/user-setting');
  await type('设置您的用户名', ' 思齐&100%😀');
  await tap('完成');
  await pass(999);
  await tap('完成');

  expect(saves()).toEqual([
    { nickname: ' 思齐&100%😀', gender: '-1', media_id: avatar?.id, description: '' },
  ]);
  expect(screen.getByText('设置成功')).toBeVisible();
  expect(hostStandIn.callsOf('permanentStore')).toEqual([
    [{ token: 'member-105', avatar: avatar?.url, nickName: User.currentUser?.nickName }],
  ]);
  expect(User.currentUser?.nickName).toContain('思齐&100%😀');
  expect(hostStandIn.callsOf('relaunch')).toEqual([]);

  await pass(1);
  await pass(500);
  expect(hostStandIn.callsOf('relaunch')).toHaveLength(system === 'ios' ? 1 : 0);
  expect(hostStandIn.callsOf('loginIM')).toHaveLength(system === 'ios' ? 0 : 1);
  expect(currentPage().path).toBe(system === 'ios' ? '/pages/login/user-setting' : '/pages/tabbar/home');
});

test.each([
  ['user-setting', 'nameless', '设置您的用户名', '选择头像'],
  ['set-user-info', 'certified', '填写您的昵称', '上传头像'],
] as const)('%s says what it still needs from %s', async (name, account, field, avatar) => {
  await signIn(account);
  await showPage(`/pages/login/${name}`);
  await tap('完成');
  expect(notice.get()?.text).toBe('请输入名称');
  await type(field, '小林');
  await tap('完成');
  expect([notice.get()?.text, saves()]).toEqual(['请上传头像', []]);
  await tap(avatar);
  await pass(100);
  await tap('完成');
  expect(saves()).toMatchObject([{ nickname: '小林' }]);
});

test('whoever leaves while the picture uploads has saved nothing', async () => {
  const uploads = holdUploads();
  await signIn('nameless');
  await showPage('/pages/login/set-user-info');
  await type('填写您的昵称', '小林');
  await tap('上传头像');
  await tap('完成');
  await move(hostStandIn.pressBackKey);
  await tapAndWait('退出');
  await uploads.finish(...uploads.paths());
  expect([currentPage().path, saves()]).toEqual(['/pages/tabbar/home', []]);
});

test('an iPhone, which shows no arrow here, keeps its swipe back for a half-filled set-up', async () => {
  hostStandIn.set({ system: 'ios' });
  await signIn('nameless');
  await showPage('/pages/login/set-user-info');
  await type('填写您的昵称', '小林');
  expect(screen.UNSAFE_queryAllByProps({ gestureEnabled: false })).toEqual([]);
});

test('a returning member whose picture has an address but no id gets in with it', async () => {
  await signIn();
  const { id, mobile } = User.currentUser ?? new User();
  const profile = { nickname: '李思齐', avatar: { content: { url: 'https://files.test/105.png' } } };
  User.currentUser = User.parseJson({ id, mobile, profile });
  await showPage('/pages/login/user-setting');
  await tap('完成');
  expect(saves()).toEqual([{ nickname: '李思齐', gender: '-1', description: '' }]);
  expect(notice.get()?.text).toBe('设置成功');
});

test('weapp-user wants a name, and keeps nothing for a quick login', async () => {
  await signIn();
  await showPage('/pages/login/weapp-user');
  await tap('清空');
  await tap('完成');
  expect([notice.get()?.text, saves()]).toEqual(['请输入名称', []]);
  await type('填写您的昵称', '小林');
  await tap('完成');
  expect(saves()).toMatchObject([{ nickname: '小林' }]);
  expect(hostStandIn.callsOf('permanentStore')).toEqual([]);
  await pass(1500);
  expect(currentPage().path).toBe('/pages/tabbar/home');
});

test.each([
  ['before', () => hostStandIn.set({ nextTransfer: 'fails' }), 0],
  ['during', () => hostStandIn.set({ nextTransfer: 'stalls' }), 30_000],
  ['by a refusal before', () => backend().troubles.set('refused', { path: '/upload-key' }), 0],
])(
  'a new picture that fails %s the tap is told, and only another tap saves without it',
  async (_, spoil, ms) => {
    await signIn();
    await showPage('/pages/login/weapp-user');
    spoil();
    await tap('选择头像');
    await pass(100);
    await tap('完成');
    await pass(ms);
    expect([notice.get()?.text, saves()]).toEqual(['图片上传失败，请重新选择', []]);
    await tap('完成');
    expect(saves()).toMatchObject([{ media_id: User.currentUser?.profile.avatar.content.id }]);
  },
);

test.each(['refused', 'html'] as const)('after "%s" the page says so and can save again', async (trouble) => {
  await signIn();
  backend().troubles.set(trouble, { path: 'POST /user/profile', once: true });
  await showPage('/pages/login/user-setting');
  await type('设置您的用户名', '小林');
  await tap('完成');
  expect(notice.get()?.text).toMatch(/网络异常|系统繁忙/);
  expect(User.currentUser?.nickName).toBe('李思齐');
  await tap('完成');
  expect(User.currentUser?.nickName).toBe('小林');
});
