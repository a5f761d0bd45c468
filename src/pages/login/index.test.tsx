import { act, screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import { host } from '@/platform/host';
import { currentPage } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { askToLogInAgain } from '@/utils/account/endedLogin';
import { IMService } from '@/utils/IMService';
import { type AccountKey, accounts } from '@preview/accounts';
import type { HostSettings } from '@preview/host/memory';
import { backend, showPage, signIn } from '@testing/app';
import { move, pass, sentTo, tap, tapAndWait, tapInTurn, type } from '@testing/steps';

const APPLE = '通过 Apple 登录';
const HOME = '/pages/tabbar/home';
const LOGIN = '/pages/login/index';
const lastAccount = {
  token: 'member-105',
  avatar: 'http://localhost/storage/avatar-sea.jpg',
  nickName: '李思齐',
};

beforeEach(() => {
  jest.useFakeTimers();
  // The chat outlives a test, and would still be the member's of the one before.
  jest.spyOn(IMService.shared, 'hasFormerMember', 'get').mockReturnValue(false);
});
afterEach(() => jest.restoreAllMocks());

async function openLogin(settings: Partial<HostSettings> = {}, { consent = true } = {}) {
  hostStandIn.set(settings);
  await showPage(LOGIN);
  await pass();
  if (consent) await tap('登录代表同意');
}

const offered = () =>
  ['登录此账号', '微信登录', '手机号登录', APPLE, '关闭'].filter(
    (words) => screen.queryByText(words) ?? screen.queryByLabelText(words),
  );

const whereTo = () => {
  const { path, query } = currentPage();
  if (hostStandIn.callsOf('relaunch').length > 0) return 'relaunch';
  return query.type ? `${path} ${query.type}` : path;
};

test.each([
  [{ system: 'android' }, false, ['微信登录']],
  [{ system: 'android' }, true, ['微信登录', '手机号登录']],
  [{ system: 'ios' }, false, ['微信登录', APPLE]],
  [{ system: 'ios', wechatInstalled: false }, false, ['手机号登录', APPLE]],
] as const)('%j, under review %s: it offers %j', async (settings, isChecked, ways) => {
  backend().switches.set('checkVersion', isChecked);
  await openLogin(settings);
  expect(offered()).toEqual(ways);
});

test('the version check unticks a box that was ticked before its answer', async () => {
  backend().switches.set('checkVersion');
  const answer = backend().troubles.set('silent', { path: '/package/check' });
  await openLogin();
  expect(screen.getByRole('checkbox')).toBeChecked();
  answer();
  await pass();
  expect(screen.getByRole('checkbox')).not.toBeChecked();
  expect(sentTo('/package/check')).toEqual([{ market: '1', version: '2.0.168' }]);
});

test.each(['登录此账号', '微信登录', '手机号登录', APPLE])('%s needs the ticked box', async (way) => {
  backend().switches.set('checkVersion');
  if (way === '登录此账号') host.permanentStore(lastAccount);
  await openLogin({ system: 'ios' }, { consent: false });
  const before = [hostStandIn.calls.length, backend().requests.length];
  await tap(way);
  expect(screen.getByText('请先勾选同意用户协议及隐私政策')).toBeVisible();
  expect([hostStandIn.calls.length, backend().requests.length]).toEqual(before);
});

test.each([
  ['微信登录', 'android', 'certified', false, HOME],
  ['微信登录', 'ios', 'certified', false, 'relaunch'],
  ['微信登录', 'ios', 'noMobile', false, '/pages/login/input-phone 1'],
  ['手机号登录', 'android', 'certified', true, '/pages/login/input-phone 3'],
  [APPLE, 'ios', 'certified', false, 'relaunch'],
  [APPLE, 'ios', 'noMobile', false, '/pages/login/input-phone 3'],
  [APPLE, 'ios', 'certified', true, '/pages/login/set-user-info'],
] as const)('%s on %s as %s, under review %s: %s', async (way, system, loginAccount, isChecked, end) => {
  backend().switches.set('checkVersion', isChecked);
  await openLogin({ system, loginAccount });
  await tap(way);
  await pass(500);
  expect(whereTo()).toBe(end);
  expect(screen.queryByText('登录中')).toBeNull();
  expect(sentTo('/app/create-user')).toHaveLength(way === APPLE ? 0 : 1);
  expect(hostStandIn.callsOf('requestReadPhoneState')).toHaveLength(system === 'android' ? 1 : 0);
  expect(hostStandIn.callsOf('loginIM')).toMatchObject(end === HOME ? [[{ id: '105' }]] : []);
});

test.each([
  ['android', '8', false, [{ type: 12, extra: { t: '8' } }]],
  ['android', '8', true, []],
  ['android', '1', false, []],
  ['ios', '8', false, []],
] as const)('%s, channel %s, token held %s: counts %j', async (system, clientChannel, isHeld, events) => {
  if (isHeld) await signIn('anonymous');
  await openLogin({ system, clientChannel, login: 'abandoned' });
  await tap('微信登录');
  expect(sentTo('/event/store')).toEqual(events);
});

test('iOS restarts only once the session is stored', async () => {
  let finish = () => {};
  const written = new Promise<void>((resolve) => (finish = resolve));
  await openLogin({ system: 'ios' });
  jest.spyOn(VE, 'setStorageTogether').mockReturnValue(written);
  await tap(APPLE);
  await pass(500);
  expect(whereTo()).toBe(LOGIN);
  finish();
  await pass();
  expect(whereTo()).toBe('relaunch');
});

describe('when the host does not answer', () => {
  test.each([
    ['微信登录', 2000],
    [APPLE, 30_000],
  ])('the overlay of %s goes after %d ms, and the next try logs in once', async (way, ms) => {
    await openLogin({ system: 'ios', login: 'abandoned' });
    await tap(way);
    await pass(ms - 1);
    expect(screen.getByText('登录中')).toBeVisible();
    await pass(1);
    expect(screen.queryByText('登录中')).toBeNull();

    hostStandIn.set({ login: 'answer' });
    await tap(way);
    await pass(10);
    expect(sentTo('/login')).toHaveLength(1);
  });

  test('an answer after the page has gone logs nobody in', async () => {
    await openLogin({ login: 'abandoned' });
    await tap('微信登录');
    screen.unmount();
    hostStandIn.emit('EventWechatLoginResponse', { code: 'wechat-certified' });
    await pass();
    expect(sentTo('/login')).toEqual([]);
  });
});

test.each([
  ['微信登录', '微信登录失败，请重试'],
  [APPLE, '苹果账号登录失败，请重试'],
])('a late refusal of %s is shown for its whole time', async (way, text) => {
  await openLogin({ system: 'ios', login: 'abandoned' });
  await tap(way);
  await pass(1900);
  hostStandIn.emit(way === APPLE ? 'EventAppleLoginResponse' : 'EventWechatLoginResponse', {});
  await pass(1400);
  expect(screen.getByText(text)).toBeVisible();
});

describe('without an anonymous account', () => {
  test.each([
    ['refused', HOME, []],
    ['html', LOGIN, ['登录失败，请稍后再试']],
  ] as const)('WeChat login after the trouble "%s" ends at %s', async (trouble, end, words) => {
    backend().troubles.set(trouble, { path: '/app/create-user' });
    await openLogin();
    await tap('微信登录');
    await pass(500);
    expect(whereTo()).toBe(end);
    expect(screen.queryAllByText(/登录中|登录失败/).map(({ props }) => props.children)).toEqual(words);
  });

  test('phone login stays and says so', async () => {
    backend().troubles.set('refused', { path: '/app/create-user' });
    await openLogin({ system: 'ios', wechatInstalled: false });
    await tap('手机号登录');
    expect(screen.getByText('登录失败，请稍后再试')).toBeVisible();
    expect(whereTo()).toBe(LOGIN);
  });
});

describe('the last account', () => {
  test.each(['token', 'avatar', 'nickName'])('is not offered without its %s', async (key) => {
    host.permanentStore({ ...lastAccount, [key]: '' });
    await openLogin();
    expect(offered()).toEqual(['微信登录']);
  });

  test('gives way to the others and comes back', async () => {
    host.permanentStore(lastAccount);
    await openLogin();
    await tap('其他账号');
    expect(offered()).toEqual(['微信登录', '关闭']);
    await tap('关闭');
    expect(offered()).toEqual(['登录此账号']);
  });

  test.each([
    ['android', HOME],
    ['ios', 'relaunch'],
  ] as const)('logs in once on %s, with the chat and what was parked', async (system, end) => {
    host.permanentStore(lastAccount);
    void Api.invitePosterConfig();
    await openLogin({ system });
    await tap('登录此账号');
    await tap('登录此账号');
    expect(sentTo('/user/profile')).toHaveLength(1);
    expect(sentTo('/invite-code/share-img-config')).toHaveLength(1);
    expect(hostStandIn.callsOf('loginIM')).toMatchObject([[{ id: '105', nickName: '李思齐' }]]);
    await pass(999);
    expect(whereTo()).toBe(LOGIN);
    await pass(500);
    expect(whereTo()).toBe(end);
  });

  test.each([undefined, 'member-101'])('with a dead token leaves the token %s', async (formerToken) => {
    User.token = formerToken;
    host.permanentStore({ ...lastAccount, token: 'dead' });
    await openLogin();
    await tap('登录此账号');
    expect(screen.getByText('登录失败，请稍后再试')).toBeVisible();
    expect([User.token, await VE.getStorage('User.token')]).toEqual([formerToken, formerToken]);
  });
});

test('the back key quits the app only while the login page is in front', async () => {
  await openLogin();
  await tap('《用户协议》');
  await pass(500);
  act(() => hostStandIn.pressBackKey());
  await pass();
  expect([whereTo(), hostStandIn.callsOf('exitApplication')]).toEqual([LOGIN, []]);
  act(() => hostStandIn.pressBackKey());
  await pass();
  expect(hostStandIn.callsOf('exitApplication')).toHaveLength(1);
});

describe('above a page on which the login has ended', () => {
  const COMPOSER = '/pages/create/new-create';
  const TEXT_BOX = '记录学习工作...';

  async function endLoginWhileWriting(settings: Partial<HostSettings>, account?: AccountKey) {
    hostStandIn.set(settings);
    await signIn(account);
    await showPage(`${COMPOSER}?circleId=7`);
    await type(TEXT_BOX, '写到一半');
    User.token = undefined;
    await move(askToLogInAgain);
    expect(screen.getByText('登录已失效，请重新登录')).toBeVisible();
  }

  test.each([
    ['微信登录', 'android', 'certified', COMPOSER],
    [APPLE, 'ios', 'certified', COMPOSER],
    ['微信登录', 'android', 'admin', HOME],
    [APPLE, 'ios', 'admin', 'relaunch'],
  ] as const)('%s on %s as %s ends at %s', async (way, system, loginAccount, end) => {
    await endLoginWhileWriting({ system, loginAccount });
    await tapInTurn('登录代表同意', way);
    await pass(600);
    expect(whereTo()).toBe(end);
    if (end === COMPOSER) expect(screen.getByLabelText(TEXT_BOX)).toHaveDisplayValue('写到一半');
  });

  test.each(['', accounts.sub.mobile])(
    'a sub-account with the number "%s" returns to its text',
    async (mobile) => {
      Object.assign(backend().world.members.get(accounts.sub.id) ?? {}, { mobile });
      await endLoginWhileWriting({ loginAccount: 'main' }, 'sub');
      await tapInTurn('登录代表同意', '微信登录');
      await pass(600);
      expect([whereTo(), User.currentUser?.id]).toEqual([COMPOSER, String(accounts.sub.id)]);
      expect(screen.getByLabelText(TEXT_BOX)).toHaveDisplayValue('写到一半');
    },
  );

  test('a second login that is answered late does not close it', async () => {
    await endLoginWhileWriting({ system: 'ios' });
    const answer = backend().troubles.set('silent', { path: '/login', once: true });
    await tapInTurn('登录代表同意', '微信登录', APPLE);
    await pass(600);
    answer();
    await pass(600);
    expect(whereTo()).toBe(COMPOSER);
    expect(screen.getByLabelText(TEXT_BOX)).toHaveDisplayValue('写到一半');
  });

  test('the back key asks before it quits the app and loses the text', async () => {
    await endLoginWhileWriting({});
    act(() => hostStandIn.pressBackKey());
    await pass();
    expect(hostStandIn.callsOf('exitApplication')).toEqual([]);
    await tapAndWait('退出');
    expect(hostStandIn.callsOf('exitApplication')).toHaveLength(1);
  });
});

test.each(['微信登录', '手机号登录'])(
  '%s goes no further if the last account has logged in while it waited for the device',
  async (way) => {
    backend().switches.set('checkVersion');
    host.permanentStore(lastAccount);
    await openLogin();
    const answer = backend().troubles.set('silent', { path: '/app/create-user' });
    await tapInTurn('其他账号', way, '关闭', '登录此账号');
    answer();
    await pass(900);
    expect([whereTo(), hostStandIn.callsOf('wechatLogin')]).toEqual([LOGIN, []]);
  },
);

describe.each([
  ['of the same member', 'certified'],
  ['of another member', 'admin'],
] as const)('with a slow WeChat login %s under way', (_, loginAccount) => {
  /** Returns what lets the host or the server answer it. */
  async function beginWechatLogin(waitsFor: 'host' | 'server') {
    host.permanentStore(lastAccount);
    const isHost = waitsFor === 'host';
    await openLogin({ system: 'ios', loginAccount, login: isHost ? 'abandoned' : 'answer' });
    const answer = isHost
      ? () => hostStandIn.emit('EventWechatLoginResponse', { code: `wechat-${loginAccount}` })
      : backend().troubles.set('silent', { path: '/login' });
    await tapInTurn('其他账号', '微信登录', '关闭');
    return answer;
  }

  test.each(['host', 'server'] as const)(
    'the last account stays logged in when the %s answers',
    async (stage) => {
      const answer = await beginWechatLogin(stage);
      await tap('登录此账号');
      answer();
      await pass(900);
      expect(screen.queryByText(/登录失败/)).toBeNull();
      await pass(1000);
      expect([User.token, User.currentUser?.id]).toEqual([lastAccount.token, '105']);
      expect(hostStandIn.callsOf('relaunch')).toHaveLength(1);
    },
  );

  test('the last account gives way if it is answered later', async () => {
    const answer = await beginWechatLogin('server');
    const answerLastAccount = backend().troubles.set('silent', { path: '/user/profile' });
    await tap('登录此账号');
    answer();
    await pass(100);
    const { token, currentUser } = User;
    answerLastAccount();
    await pass(2000);
    expect([User.token, User.currentUser]).toEqual([token, currentUser]);
    expect(currentUser?.id).toBe(String(accounts[loginAccount].id));
    expect(hostStandIn.callsOf('relaunch')).toHaveLength(1);
  });
});

test('the last account, if it has yet to name its number, goes on to the number page', async () => {
  host.permanentStore({ ...lastAccount, token: 'member-103' });
  await openLogin({ system: 'ios' });
  await tap('登录此账号');
  await pass(1500);
  expect(whereTo()).toBe('/pages/login/input-phone 1');
});

test("while the last account is asked for, its token is not stored beside another member's user", async () => {
  await signIn('admin');
  host.permanentStore(lastAccount);
  await openLogin();
  const answer = backend().troubles.set('silent');
  await tap('登录此账号');
  expect([await VE.getStorage('User.token'), await VE.getStorage('User')]).toEqual([
    lastAccount.token,
    undefined,
  ]);
  // Or it would log in after the test.
  answer();
  await pass();
});
