import { User } from '@/models/User';
import { replace, restart } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { ensureAnonymousAccount } from '@/utils/account/anonymousAccount';
import { backend, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';

import { checkLogin } from './checkLogin';

jest.mock('@/platform/navigation/moves');
jest.mock('@/base/delay', () => ({ delay: async () => {} }));
beforeEach(jest.clearAllMocks);

const accountsMade = () => requestsTo('/create-user').length;

const outcome = () => [
  ...jest.mocked(restart).mock.calls.map(([path]) => `restart ${path}`),
  ...jest.mocked(replace).mock.calls.map(([path]) => `replace ${path}`),
  ...hostStandIn.callsOf('relaunch').map(() => 'relaunch'),
];

async function logOut() {
  await signIn();
  User.token = undefined;
  User.currentUser = undefined;
}

test.each([
  ['android', 'restart /pages/login/index'],
  ['ios', 'relaunch'],
] as const)('after a logout on %s: a stored anonymous account, then %s', async (system, move) => {
  hostStandIn.set({ system });
  await logOut();
  await checkLogin();
  expect(outcome()).toEqual([move]);
  expect(await VE.getStorage('User.token')).toEqual(expect.any(String));
});

test.each(['refused', 'html'] as const)(
  'the login is reached also when no account is made (%s)',
  async (trouble) => {
    await logOut();
    backend().troubles.set(trouble);
    await checkLogin();
    expect(User.token).toBeUndefined();
    expect(outcome()).toEqual(['restart /pages/login/index']);
  },
);

test('iOS is not relaunched into a session that could not be overwritten', async () => {
  hostStandIn.set({ system: 'ios' });
  await logOut();
  const saved = jest.spyOn(User, 'saved').mockRejectedValue(new Error('The disk is full'));
  await checkLogin();
  saved.mockRestore();
  expect(outcome()).toEqual(['restart /pages/login/index']);
});

test.each([
  ['certified', 1, []],
  ['noMobile', 1, ['restart /pages/login/index']],
  ['certified', undefined, ['replace /pages/login/hint']],
] as const)('with the token of the %s member and consent %p: %j', async (account, consent, moves) => {
  await signIn(account);
  await VE.setStorage('isReadHint', consent);
  await checkLogin();
  expect(outcome()).toEqual(moves);
  expect(accountsMade()).toBe(0);
});

test('two callers at once make one anonymous account and one announcement', async () => {
  const announced = jest.fn();
  const stop = Api.event.loginSuccess.hear(announced);
  expect(await Promise.all([ensureAnonymousAccount(), ensureAnonymousAccount()])).toEqual([
    'created',
    'held',
  ]);
  stop();
  expect(accountsMade()).toBe(1);
  expect(announced).toHaveBeenCalledTimes(1);
});

test('an anonymous account that comes late does not replace a login', async () => {
  const release = backend().troubles.set('silent', { path: '/app/create-user' });
  const making = ensureAnonymousAccount();
  await signIn();
  const token = User.token;
  release();
  expect(await making).toBe('held');
  expect(User.token).toBe(token);
});
