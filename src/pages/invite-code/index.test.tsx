import { screen } from '@testing-library/react-native';

import { copiedText } from '@/platform/clipboard';
import { currentPage } from '@/platform/navigation';
import { playedAppState } from '@/platform/playedAppState';
import { giveConsent } from '@/utils/account/consent';
import { loginCurrentUserToChat } from '@/utils/IMService';
import { INVITE_CODE } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { happen, pass, sentTo, tap, type } from '@testing/steps';

const CODE_PAGE = '/pages/invite-code/index';
const LOGIN_PAGE = '/pages/invite-code/wechat-login';

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(copiedText).mockResolvedValue('');
});

const cursors = () => screen.queryAllByTestId('cursor', { includeHiddenElements: true });

test.each(['Vk2', 'Vk266', 'Vk 6', 'Vk26\n'])('the copied text %j is left alone', async (text) => {
  jest.mocked(copiedText).mockResolvedValue(text);
  await showPage(CODE_PAGE);
  expect(screen.getByLabelText('邀请码')).toHaveDisplayValue('');
});

test('a copied code leads a newcomer to its inviter, and does not again on the way back', async () => {
  giveConsent();
  jest.mocked(copiedText).mockResolvedValue(INVITE_CODE);
  await showPage(CODE_PAGE);
  await pass(500);
  expect(currentPage()).toMatchObject({ path: LOGIN_PAGE, query: { code: INVITE_CODE } });
  expect(screen.getByText('心电&影像 100%')).toBeVisible();

  await tap('返回');
  await pass(500);
  expect(currentPage().path).toBe(CODE_PAGE);
  expect(sentTo('/user/get-code-info')).toEqual([{ code: INVITE_CODE }]);
});

test('a return from another app takes each copied code once, and leaves a typed one alone', async () => {
  await showPage(CODE_PAGE);
  for (const [typed, copied, shown] of [
    ['', 'Ab12', 'Ab12'],
    ['zz', 'Ab12', 'zz'],
    ['zz', 'Cd34', 'Cd34'],
  ] as const) {
    await type('邀请码', typed);
    await happen(() => playedAppState.tell('background'));
    jest.mocked(copiedText).mockResolvedValue(copied);
    await happen(() => playedAppState.tell('active'));
    expect(screen.getByLabelText('邀请码')).toHaveDisplayValue(shown);
  }
});

test('a copied code that is read late does not replace what has been typed meanwhile', async () => {
  let showCopied = (_text: string) => {};
  jest.mocked(copiedText).mockReturnValue(new Promise((resolve) => (showCopied = resolve)));
  await showPage(CODE_PAGE);
  await type('邀请码', 'z');
  await happen(() => showCopied(INVITE_CODE));
  expect(screen.getByLabelText('邀请码')).toHaveDisplayValue('z');
});

test('a malformed code is refused without a request', async () => {
  giveConsent();
  await showPage(CODE_PAGE);
  await type('邀请码', 'ab');
  expect(cursors()).toHaveLength(1);
  await tap('完成');
  expect(screen.getByText('请输入正确的邀请码')).toBeVisible();
  await pass(2000);
  await type('邀请码', 'ab@d');
  expect(cursors()).toHaveLength(0);
  expect(screen.getByText('请输入正确的邀请码')).toBeVisible();
  expect(sentTo('/user/get-code-info')).toEqual([]);
});

test.each([
  ['an unknown code', true, 'zzzz', 1],
  ['a device without consent', false, INVITE_CODE, 0],
])('%s fails and keeps the code', async (_, hasAgreed, code, accountsMade) => {
  if (hasAgreed) giveConsent();
  await showPage(CODE_PAGE);
  await type('邀请码', code);
  expect(screen.getByText('邀请失败，请稍后重试')).toBeVisible();
  expect(screen.getByLabelText('邀请码')).toHaveDisplayValue(code);
  expect(sentTo('/app/create-user')).toHaveLength(accountsMade);
});

test('a code is sent once while it is being checked, and a newer one counts instead', async () => {
  giveConsent();
  const answer = backend().troubles.set('silent', { path: '/user/get-code-info', once: true });
  await showPage(CODE_PAGE);
  await type('邀请码', INVITE_CODE);
  await tap('完成');
  await type('邀请码', 'zzzz');
  answer();
  await pass(500);
  expect(sentTo('/user/get-code-info')).toEqual([{ code: INVITE_CODE }, { code: 'zzzz' }]);
  expect(currentPage().path).toBe(CODE_PAGE);
});

test('the invited login pauses before its request and before the app', async () => {
  await showPage(`${LOGIN_PAGE}?code=${INVITE_CODE}`);
  await tap('微信登录');
  await pass(490);
  await tap('微信登录');
  expect(sentTo('/login')).toEqual([]);
  await pass(20);
  await pass(950);
  expect(sentTo('/login')).toEqual([{ code: 'wechat-certified', invite_code: INVITE_CODE }]);
  expect(screen.getByText('登录中')).toBeVisible();
  await pass(500);
  expect(currentPage().path).toBe('/pages/tabbar/home');
  expect(hostStandIn.callsOf('loginIM')).toHaveLength(1);
});

test('from the user-name page it logs in without a code, and asks for a missing number', async () => {
  hostStandIn.set({ loginAccount: 'noMobile' });
  await showPage('/pages/invite-code/set-username');
  await tap('完成');
  await pass(500);
  await tap('微信登录');
  await pass(510);
  await pass(500);
  expect(sentTo('/login')).toEqual([{ code: 'wechat-noMobile' }]);
  expect(currentPage()).toEqual({ path: '/pages/login/input-phone', query: { type: '1' } });
});

test('the chat leaves the former account also when a number is still missing', async () => {
  hostStandIn.set({ loginAccount: 'noMobile' });
  await signIn('certified');
  await showPage(LOGIN_PAGE);
  void loginCurrentUserToChat();
  await tap('微信登录');
  await pass(510);
  expect(hostStandIn.callsOf('loginIM')).toMatchObject([[{ id: '105' }], [{ id: '103' }]]);
});
