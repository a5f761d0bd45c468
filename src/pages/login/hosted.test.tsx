import { act, screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import type { HostedScreenName } from '@/platform/host';
import { currentPage } from '@/platform/navigation';
import { showPage, signIn } from '@testing/app';
import { pass, tap, type } from '@testing/steps';

const BELOW = '/pages/profession/list';
const HOME = '/pages/tabbar/home';

beforeEach(() => jest.useFakeTimers());

async function showHosted(name: HostedScreenName) {
  await showPage(BELOW);
  act(() => hostStandIn.showScreen(name));
  await pass();
}

const inFront = () => hostStandIn.hostedScreens().at(-1) ?? currentPage().path;

test.each([
  ['《用户协议》', 'LoginAgreement'],
  ['《隐私权政策》', 'LoginPrivate'],
])('the hosted login is still there, and ticked, after %s has been read', async (link, name) => {
  await showHosted('LoginIndex');
  await tap('登录代表同意');
  await tap(link);
  expect(inFront()).toBe(name);
  await tap('返回');
  expect(inFront()).toBe('LoginIndex');
  expect(screen.getByRole('checkbox')).toBeChecked();
});

test.each([
  ['certified', HOME],
  ['noMobile', '/pages/login/input-phone'],
] as const)('the hosted login of %s gives way to %s', async (loginAccount, path) => {
  hostStandIn.set({ loginAccount });
  await showHosted('LoginIndex');
  await tap('登录代表同意');
  await tap('微信登录');
  await pass(500);
  await pass(500);
  expect(inFront()).toBe(path);
  expect(screen.queryByText('登录中')).toBeNull();
});

test('the back key on the hosted login quits the app', async () => {
  await showHosted('LoginIndex');
  await act(async () => void hostStandIn.pressBackKey());
  expect([inFront(), hostStandIn.callsOf('exitApplication')]).toEqual(['LoginIndex', [[]]]);
});

test('the hosted number page hands its number to the code page', async () => {
  await signIn('anonymous');
  await showHosted('LoginInputPhone');
  await type('请输入11位手机号', '13800000104');
  await tap('下一步');
  await pass(500);
  expect(inFront()).toBe('/pages/login/input-sms');
  expect(currentPage().query).toEqual({ phone: '13800000104', type: '1' });
});

test.each([
  ['LoginUserSetting', '设置您的用户名'],
  ['LoginWeappUser', '填写您的昵称'],
] as const)('%s saves a name and a new picture, and gives way to the home tab', async (name, field) => {
  await signIn('nameless');
  await showHosted(name);
  await type(field, '小林');
  await tap('选择头像');
  await pass(100);
  await tap('完成');
  await pass(1500);
  expect(User.currentUser?.nickName).toBe('小林');
  expect(User.currentUser?.avatarUrl).toContain('upload-');
  expect(inFront()).toBe(HOME);
});
