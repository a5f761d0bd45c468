/*
 * Tests the session kept by `User`: the current member and token, held in memory at once, written
 * to storage afterwards and read again at the next launch. Setting either one starts a write that
 * `User.saved()` waits for, and `ready` settles when the stored values have been read. Tests of a
 * launch use a private copy of the modules with a plain object as the store; the others share one
 * `User`, which is signed out before each test.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, renderHook } from '@testing-library/react-native';

import { VE } from '@/platform/storage';
import { aUser } from '@testing/records';

import { accountChanged, profileUpdated, useCurrentUser, User } from './User';

/** `User` as a new process finds it, with this in the key-value store. A full one only lets values go. */
function launch(stored: Record<string, unknown>, isFull = false) {
  let launched = User;
  // Gives the callback a module registry of its own, so the `User` loaded there has its own state
  // and starts from its own stored values.
  jest.isolateModules(() => {
    // Loaded before `./User` and from the same registry, so that the spies are in place on the
    // very `VE` that the new `User` will use, even if it reads while loading.
    const storage = jest.requireActual<{ VE: typeof VE }>('@/platform/storage');
    jest.spyOn(storage.VE, 'getStorage').mockImplementation(async (key) => stored[key]);
    jest.spyOn(storage.VE, 'setStorageTogether').mockImplementation(async (values) => {
      // A write in which no value is truthy passes, which is how values are let go. One filled
      // value among them makes the whole write fail, leaving `stored` untouched.
      if (isFull && Object.values(values).some(Boolean)) throw new Error('disk full');
      Object.assign(stored, values);
    });
    launched = jest.requireActual<{ User: typeof User }>('./User').User;
  });
  return launched;
}

/**
 * Collects event names in the order told. The listeners stay for the whole file and hear the
 * shared `User`, not the copies that `launch` makes.
 */
const heard: string[] = [];
for (const event of [accountChanged, profileUpdated]) event.hear(() => heard.push(event.name));

beforeEach(async () => {
  User.currentUser = undefined;
  User.token = undefined;
  // Waits for the sign-out to be written before the list is emptied, or its announcements could
  // land in the next test.
  await User.saved();
  heard.length = 0;
});

// The last three columns are the member's id, `isPreLogin` and `isAuthLogin`. A token alone is
// enough for the first check, while the second also wants a nickname. Stored values of the wrong
// type count as nothing.
test.each([
  ['nothing', {}, undefined, false, false],
  ['the anonymous account', { 'User.token': 't' }, undefined, true, false],
  ['a member without a nickname', { User: { id: 1 }, 'User.token': 't' }, '1', true, false],
  ['a member', { User: { id: 1, profile: { nickname: '林' } }, 'User.token': 't' }, '1', true, true],
  ['rubbish', { User: [], 'User.token': {} }, undefined, false, false],
])('a launch finds %s', async (_, stored, ...expected) => {
  const session = launch(stored);
  await session.ready;
  expect([session.currentUser?.id, session.isPreLogin(), session.isAuthLogin()]).toEqual(expected);
});

test('a late read does not undo what this run has written', async () => {
  const session = launch({ User: { id: 1 }, 'User.token': 'old' });
  // Both are set before anything is awaited, while the read is still pending. Even `undefined`
  // counts as written: the stored member must not come back.
  session.currentUser = undefined;
  session.token = 'new';
  await session.ready;
  expect([session.currentUser, session.token]).toEqual([undefined, 'new']);
});

test('a login is stored in the format that the next launch reads', async () => {
  User.token = 't';
  User.currentUser = User.parseJson({
    id: 1,
    pid: 2,
    is_auth: 3,
    mobile: '138',
    is_followed: 1,
    identity: 2,
    is_check_info_admin: 1,
    permission_roles: [{ id: 1, name: 'admin' }],
    profile: {
      user_id: 1,
      nickname: '林',
      vip_cert: 'v',
      avatar: { id: 5, content: { id: 6, url: 'a.png' } },
    },
  });
  await User.saved();

  const stored = await VE.getStorage('User');
  // Lists the stored keys in full and in order. `is_followed`, `identity` and
  // `is_check_info_admin` were sent but are not among them.
  expect(Object.keys(stored ?? {}).join(' ')).toBe(
    'id is_like liked_count fans_count posts_count follows_count friends_count profile role permission_roles ' +
      'pid allow_son_account source_type is_auth personal_auth mobile apple_user_id',
  );
  // Some values are stored in another form than they arrived: ids as text, and the `is_auth` of 3
  // as 1.
  expect(stored).toMatchObject({
    id: '1',
    pid: '2',
    allow_son_account: '1',
    is_auth: 1,
    profile: { user_id: 1, nickname: '林', avatar: { id: 5, content: { id: 6 } } },
  });
  expect(await VE.getStorage('User.token')).toBe('t');

  const next = launch({ User: stored });
  await next.ready;
  // The member held now already equals the one a later launch will read, so what is not stored is
  // not held in memory either.
  expect(next.currentUser).toEqual(User.currentUser);
  // The fields left out of storage fall back to their defaults: `identity` was sent as 2 and is 1
  // here. `isAdmin` survives because the roles are stored.
  expect(next.currentUser).toMatchObject({
    avatarUrl: 'a.png',
    isAdmin: true,
    isFollow: false,
    identity: 1,
    isCircleAdmin: false,
  });
});

// The member before is always "1", so the id tells an edit from a switch. A logout announces the
// account alone, since no profile is left to update.
test.each([
  ['an edit', aUser({ id: '1', nickName: '新名' }), ['profileUpdated']],
  ['a switch', aUser({ id: '2' }), ['accountChanged', 'profileUpdated']],
  ['a logout', undefined, ['accountChanged']],
])('%s holds at once and is announced', async (_, user, events) => {
  User.currentUser = aUser({ id: '1' });
  await User.saved();
  heard.length = 0;

  User.currentUser = user;
  expect(User.currentUser?.profile).toEqual(user?.profile);
  // Comes before the wait on purpose: the new value can be read at once, but `profileUpdated` is
  // told only after the write.
  expect(heard).not.toContain('profileUpdated');
  await User.saved();
  expect(heard).toEqual(events);
  expect(await VE.getStorage('User')).toEqual(user?.toJson());
});

test('an empty token is none', async () => {
  User.token = 't';
  User.token = '';
  expect(User.isPreLogin()).toBe(false);
  await User.saved();
  // Asks the storage library directly, to show that the key is gone and not kept with an empty
  // value.
  expect(await AsyncStorage.getItem('User.token')).toBeNull();
});

test('a failed write leaves the user held, and is reported to whoever waits', async () => {
  jest.spyOn(VE, 'setStorageTogether').mockRejectedValueOnce(new Error('disk full'));
  User.currentUser = aUser({ id: '1' });
  await expect(User.saved()).rejects.toThrow('disk full');
  expect(User.currentUser?.id).toBe('1');
  // The account did change in memory, so that event stands; the profile event depends on a write
  // that failed.
  expect(heard).toEqual(['accountChanged']);
});

test('a switch of account is one write, and leaves nothing of the former member when it fails', async () => {
  User.currentUser = aUser({ id: '1' });
  User.token = 'first';
  await User.saved();
  // Clearing first drops the calls made for the first member, so that only the switch is counted
  // below.
  const write = jest.mocked(AsyncStorage.multiSet).mockClear().mockRejectedValueOnce(new Error('disk full'));

  User.currentUser = aUser({ id: '2' });
  User.token = 'second';
  await expect(User.saved()).rejects.toThrow('disk full');
  // Two assignments, one call with both keys: they are gathered until the write starts. Written
  // separately, a failure between them could pair one member with the other's token.
  expect(write.mock.calls.map(([pairs]) => pairs.map(([key]) => key))).toEqual([['User', 'User.token']]);
  // A failed switch removes the stored values of member "1", or the next launch would sign that
  // member in again.
  expect([await VE.getStorage('User'), await VE.getStorage('User.token')]).toEqual([undefined, undefined]);
});

test('a profile for which the device has no room left does not sign its member out', async () => {
  const stored = { User: { id: 1 }, 'User.token': 't' };
  const session = launch(stored, true);
  await session.ready;
  session.currentUser = session.parseJson({ id: 1, profile: { nickname: '新名' } });
  await expect(session.saved()).rejects.toThrow('disk full');
  // The counterpart of the failed switch: the id is still 1, so the older profile and the token
  // stay and the next launch finds the member signed in.
  expect(stored).toEqual({ User: { id: 1 }, 'User.token': 't' });
});

test('a component follows the user, and gets the same object until it changes', async () => {
  const { result, rerender } = await renderHook(useCurrentUser);
  await act(async () => {
    User.currentUser = aUser({ nickName: '林' });
  });
  const first = result.current;
  // Draws again without a change of user. A hook that built a new object on each call would fail
  // the identity check below.
  await rerender({});
  expect(first?.nickName).toBe('林');
  expect(result.current).toBe(first);
});
