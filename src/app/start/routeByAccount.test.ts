import { User } from '@/models/User';
import { open, restart } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { signIn } from '@testing/app';

import { routeByAccount } from './routeByAccount';

jest.mock('@/platform/navigation/moves');
beforeEach(jest.clearAllMocks);

const LOGIN = [['/pages/login/index']];
const hostCalls = () => hostStandIn.calls.map(({ name }) => name);

async function signInWith(user: object | undefined) {
  await signIn();
  User.currentUser = user && User.parseJson(user);
}

test.each([
  ['a mobile number', 'android', { mobile: '13800000105' }, ['initJpush', 'loginIM']],
  ['an Apple id', 'ios', { apple_user_id: 'a-1' }, ['loginIM']],
  ['a parent account', 'android', { pid: 107 }, ['initJpush', 'loginIM']],
] as const)('a member with %s stays where they are on %s', async (_, system, user, calls) => {
  hostStandIn.set({ system });
  await signInWith({ id: 105, ...user });
  await routeByAccount();
  expect(hostCalls().filter((name) => name !== 'setAppBadge')).toEqual(calls);
  expect(open).not.toHaveBeenCalled();
  expect(restart).not.toHaveBeenCalled();
});

test.each([
  ['no user', undefined, true],
  ['no id', { mobile: '13800000105' }, true],
  ['only the parent "0"', { id: 105, pid: '0' }, true],
  ['no token', { id: 105, mobile: '13800000105' }, false],
])('a session with %s leads to the login, without push and chat', async (_, user, hasToken) => {
  await signInWith(user);
  if (!hasToken) User.token = undefined;
  await routeByAccount();
  expect(jest.mocked(open).mock.calls).toEqual(LOGIN);
  expect(hostCalls()).toEqual([]);
});

test.each([
  ['android', LOGIN, []],
  ['ios', [], LOGIN],
] as const)(
  'without consent on %s even a stored member gets the login and the terms',
  async (system, opened, restarted) => {
    await signIn();
    hostStandIn.set({ system });
    await VE.setStorage('isReadHint', 0);
    await routeByAccount();
    expect(jest.mocked(open).mock.calls).toEqual(opened);
    expect(jest.mocked(restart).mock.calls).toEqual(restarted);
    expect(hostCalls()).toEqual(['openAgreement']);
  },
);
