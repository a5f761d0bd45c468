import { act, screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import { currentPage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { loginCurrentUserToChat } from '@/utils/IMService';
import { accounts, SMS_CODE, wechatCodeOf } from '@preview/accounts';
import { backend, showPage, signIn } from '@testing/app';
import { goBack, pass, sentTo, tap, type } from '@testing/steps';

const PHONE = '13800000104';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn('anonymous');
});

const openCodePage = (entryType = '1') => showPage(`/pages/login/input-sms?phone=${PHONE}&type=${entryType}`);

test.each([
  ['', '输入手机号', '1'],
  ['?type=3', '绑定手机号', '3'],
])(
  'the number page "%s" reads %s and passes on whatever was typed, but for blanks',
  async (query, title, entryType) => {
    await showPage(`/pages/login/input-phone${query}`);
    await tap('下一步');
    await pass(500);
    expect(screen.getByText(title)).toBeVisible();
    await type('请输入11位手机号', '\u202d138&type=2 #%\u202c');
    await tap('下一步');
    await pass(500);
    expect(currentPage().query).toEqual({ phone: '138&type=2#%', type: entryType });
  },
);

test('a new code can be asked for after a minute', async () => {
  await openCodePage();
  expect(screen.getByText('已发送验证码')).toBeVisible();
  await pass(59_000);
  await tap('验证码已发送(1s)');
  expect(sentTo('/app/send-ver-code')).toEqual([{ phone: PHONE }]);
  await pass(1000);
  await tap('重新获取验证码');
  expect(screen.getByText('验证码已发送(60s)')).toBeVisible();
});

test.each([
  ['refused', '系统繁忙，请稍后再试'],
  ['html', '获取验证码失败'],
] as const)('a sending that meets "%s" is told, and can be tried again', async (trouble, words) => {
  backend().troubles.set(trouble, { path: '/app/send-ver-code' });
  await openCodePage();
  await pass(1);
  expect(screen.getByText(words)).toBeVisible();
  expect(screen.queryByText(/验证码发送至/)).toBeNull();
  await tap('重新获取验证码');
  expect(sentTo('/app/send-ver-code')).toHaveLength(2);
});

test('when the anonymous account is dead, the next try has a new one', async () => {
  User.token = 'dead';
  await openCodePage();
  await pass(1);
  expect(screen.getByText('网络异常，请稍后重试')).toBeVisible();
  backend().troubles.set('html', { path: '/app/create-user', once: true });
  await tap('重新获取验证码');
  expect(screen.getByText('获取验证码失败')).toBeVisible();
  await tap('重新获取验证码');
  expect(screen.getByText('已发送验证码')).toBeVisible();
  expect(User.token).toBe('member-101');
});

test.each([
  ['1', '/app/phone-login', '/pages/login/user-setting'],
  ['2', '/app/phone-login', '/pages/login/weapp-user'],
  ['3', '/app/only-phone-login', '/pages/login/set-user-info'],
  ['9', '/app/phone-login', '/pages/login/user-setting'],
])(
  'type %s logs in once by %s and opens %s a second later, and again after a return',
  async (entryType, operation, path) => {
    await openCodePage(entryType);
    await type('验证码', SMS_CODE);
    expect(sentTo(operation)).toEqual([]);
    await tap('下一步');
    await pass(999);
    await tap('下一步');
    expect(sentTo(operation)).toEqual([{ phone: PHONE, code: SMS_CODE }]);
    expect(screen.getByText('加载中')).toBeVisible();
    expect(hostStandIn.callsOf('permanentStore')).toEqual([
      [{ token: 'member-104', avatar: User.currentUser?.avatarUrl, nickName: '医学生小吴' }],
    ]);
    await pass(1);
    await pass(500);
    expect(currentPage().path).toBe(path);

    await goBack();
    await tap('下一步');
    await pass(500);
    expect([currentPage().path, sentTo(operation).length]).toEqual([path, 1]);
  },
);

test('a short code is not sent, and a wrong one stays', async () => {
  await openCodePage();
  await type('验证码', '12345');
  await tap('下一步');
  expect(sentTo('/app/phone-login')).toEqual([]);
  await type('验证码', '654321');
  await tap('下一步');
  expect(screen.getByText('验证码错误')).toBeVisible();
  expect(screen.getByLabelText('验证码')).toHaveDisplayValue('654321');

  backend().troubles.set('html');
  await tap('下一步');
  expect(screen.queryByText('加载中')).toBeNull();
  expect(User.token).toBe('member-101');
});

test('a login that comes after another one opens nothing, and leaves the member who they are', async () => {
  await openCodePage();
  await type('验证码', SMS_CODE);
  const answer = backend().troubles.set('silent', { path: '/app/phone-login' });
  await tap('下一步');
  await Api.appLogin({ code: wechatCodeOf('admin') });
  answer();
  await pass(1500);
  expect([currentPage().path, User.token]).toEqual(['/pages/login/input-sms', `member-${accounts.admin.id}`]);
  expect(hostStandIn.callsOf('permanentStore')).toMatchObject([[{ token: User.token }]]);
});

test('the chat leaves the former account before the set-up, which the member may back out of', async () => {
  await signIn('certified');
  await openCodePage('3');
  void loginCurrentUserToChat();
  await type('验证码', SMS_CODE);
  await tap('下一步');
  expect(hostStandIn.callsOf('loginIM')).toMatchObject([[{ id: '105' }], [{ id: '104' }]]);
});

test('as a hosted screen it closes when the set-up opens', async () => {
  await showPage('/pages/invite-code/set-username');
  act(() => hostStandIn.showScreen('LoginInputSms', { phone: PHONE }));
  await pass();
  await type('验证码', SMS_CODE);
  await tap('下一步');
  await pass(1500);
  expect([hostStandIn.hostedScreens(), currentPage().path]).toEqual([[], '/pages/login/user-setting']);
});
