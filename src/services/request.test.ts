/*
 * Checks what a request carries and when it may leave. Without a token, requests are parked until
 * a login releases them, apart from a few addresses that work without one. A refused token is
 * tested against the member's own profile before the login is ended, and parked requests belong to
 * the member who made them. The tests change `User.token` and the replies, then read the outcome
 * from `sent` and from the callers' promises.
 */
import { type Client, launchClient, settle } from '@testing/launchClient';

/**
 * Compared with `toEqual`, so a header too many fails as well. `Authorization` is left out because
 * it depends on the session.
 */
const standardHeaders = {
  appid: 'wx-app',
  Version: '2.0.168',
  'client-version': '3.1.0',
  platform: '1',
  'content-type': 'application/json',
};

const tokens = ({ sent }: Client) => sent.map(({ headers }) => headers.Authorization);

test('a request made before the stored session has been read goes out with it', async () => {
  const { Api, sent, replies } = launchClient();
  replies['/api/1.0/wallet/info'] = { code: 401, message: '请登录' };

  // There is no `settle` before this call, so the request itself has to wait until the stored
  // token has been read.
  const response = await Api.walletInfo();

  expect(response).toMatchObject({ statusCode: 200, data: { code: 401, message: '请登录' } });
  expect(sent[0]?.headers.Authorization).toBe('Bearer stored-token');
});

test.each([
  ['android', '1'],
  ['ios', '2'],
] as const)('the headers on %s replace those of the caller', async (system, platform) => {
  const { Api, sent, playPhone } = launchClient();
  playPhone(system);
  await settle();

  // `Version` and `Authorization` collide with headers of the client and lose; `extra` has no
  // counterpart and stays.
  await Api.request({ url: '/x', header: { Version: '0', Authorization: 'mine', extra: 'kept' } });

  expect(sent[0]?.headers).toEqual({
    ...standardHeaders,
    platform,
    Authorization: 'Bearer stored-token',
    extra: 'kept',
  });
});

// A request must not wait for the version: with a promise that never settles it would otherwise
// never leave.
test.each([
  ['has not answered', () => new Promise<string>(() => {})],
  ['has failed', () => Promise.reject(new Error('no version'))],
])('the client version is empty when the host %s', async (_, clientVersion) => {
  const { Api, sent } = launchClient({ clientVersion: clientVersion() });
  await settle();
  await Api.walletInfo();
  expect(sent[0]?.headers['client-version']).toBe('');
});

// These addresses have to work before a login, so parking them would leave them waiting for a
// token. The caller's own headers are not passed on here, unlike with other requests.
test.each(['/api/1.0/login', '/api/1.0/app/create-user', '/api/1.0/package/check'])(
  '%s needs no token, but carries one that is held',
  async (url) => {
    const { Api, User, sent, playPhone } = launchClient({ stored: {} });
    playPhone('android');
    await settle();

    await Api.request({ url, header: { extra: 'dropped' } });
    User.token = 'held';
    await Api.request({ url });

    expect(sent.map(({ headers }) => headers)).toEqual([
      standardHeaders,
      { ...standardHeaders, Authorization: 'Bearer held' },
    ]);
  },
);

test('parked requests leave in their order, with the new token, and reach their callers', async () => {
  const client = launchClient({ stored: {} });
  const { Api, User, sent, replies } = client;
  Object.assign(replies, { '/a': { data: 'A' }, '/b': new Error('offline'), '/c': { data: 'C' } });
  const outcomes = Promise.allSettled(['/a', '/b', '/c'].map((url) => Api.request({ url })));
  // This request is made while the login is being announced, when the parked ones have yet to
  // leave. It has to line up behind them, as the order of addresses below shows.
  Api.event.loginSuccess.hear(() => void Api.request({ url: '/later' }));
  await settle();
  expect(sent).toEqual([]);

  User.token = 'new';
  Api.event.loginSuccess.tell();

  // The failure of `/b` reaches its own caller only; `/c` is still sent and answered.
  expect(await outcomes).toMatchObject([
    { value: { data: { data: 'A' } } },
    { reason: { name: 'RequestFailure' } },
    { value: { data: { data: 'C' } } },
  ]);
  expect(sent.map(({ address }) => address)).toEqual(['/a?', '/b?', '/c?', '/later?']);
  expect(tokens(client)).toEqual(Array(4).fill('Bearer new'));
});

test('a release without a token loses nothing, and no request leaves twice', async () => {
  const { Api, User, sent } = launchClient({ stored: {} });
  const response = Api.walletInfo();
  await settle();
  // With no token to send, the release has to leave the request parked instead of dropping it or
  // sending it bare.
  Api.releaseParked();
  await settle();
  expect(sent).toEqual([]);

  User.token = 'new';
  Api.releaseParked();
  await response;
  // The request has left the queue by now, so another release finds nothing to send.
  Api.releaseParked();
  await settle();
  expect(sent).toHaveLength(1);
});

test("an absolute address waits for a session too, and never gets the member's token", async () => {
  const { Api, User, sent } = launchClient({ stored: {} });
  const response = Api.request({ url: 'https://other.test/schools', data: { page: 1 } });
  await settle();
  expect(sent).toEqual([]);

  // The member's token only opens the gate here; the request to the other host carries a different
  // one.
  User.token = 'member';
  Api.releaseParked();
  await response;
  expect(sent).toMatchObject([
    { address: 'https://other.test/schools?page=1', headers: { Authorization: 'Bearer developer-token' } },
  ]);
});

// A 401 alone does not prove that the token is dead, since a backend path may answer so for
// reasons of its own. The member's profile is then asked for with the same token, and only if that
// is refused with a 401 too does the login end.
describe('a refused token', () => {
  const PROFILE = '/api/1.0/user/profile';
  const member = { User: { id: 7 }, 'User.token': 'old' };

  function launch(stored: object = member) {
    // The copy keeps a launched client from changing `member`, which the tests share.
    const client = launchClient({ stored: { ...stored } });
    // `typeof import` is a type and loads nothing; the module is loaded by `require`, after the
    // launch.
    const { loginEnded }: typeof import('./request') = require('./request');
    const ended = jest.fn();
    loginEnded.hear(ended);
    return { ...client, ended };
  }

  const profileRequests = ({ sent }: Client) => sent.filter(({ address }) => address === `${PROFILE}?`);

  // The refusal may come as an HTTP status with JSON, as a status with a body that is not JSON, or
  // as a code inside an ordinary response.
  test.each([
    ['HTTP status', new Response('{"message":"Unauthenticated."}', { status: 401 })],
    ['HTML', new Response('<html>Unauthorized</html>', { status: 401 })],
    ['code', { code: 401, message: '登录已失效' }],
  ])('ends the login once, however many requests learn of it by %s', async (_, refusal) => {
    const client = launch();
    const { Api, User, replies, ended } = client;
    Object.assign(replies, { '/a': refusal, '/b': refusal, [PROFILE]: refusal });
    const responses = await Promise.all(['/a', '/b'].map((url) => Api.request({ url })));
    const words = { data: { message: '登录已失效，请重新登录' } };
    expect(responses).toMatchObject([words, words]);
    // Two refusals share one profile request.
    expect(profileRequests(client)).toMatchObject([{ headers: { Authorization: 'Bearer old' } }]);
    expect(ended).toHaveBeenCalledTimes(1);
    // The member stays known after the token is gone, which is what lets parked requests be
    // matched with whoever logs in next.
    expect([User.token, User.currentUser?.id]).toEqual([undefined, '7']);
  });

  test.each([
    ['comes', { code: 200 }],
    ['is refused for another reason', { code: 500 }],
    ['does not come', new Error('offline')],
  ])('is valid, and its refusal an ordinary one, when the own profile %s', async (_, profile) => {
    const client = launch();
    const { Api, User, replies, ended } = client;
    const refusal = { code: 401, message: '直播间未开放' };
    // This refusal arrives 20 ms later, when the profile has already been asked for on account of
    // `/a`. It belongs to a request sent before that check and must not cause a second one.
    const slow = new Promise((resolve) => setTimeout(() => resolve(refusal), 20));
    Object.assign(replies, { '/a': refusal, '/slow': slow, [PROFILE]: profile });
    const responses = await Promise.all(['/a', '/slow'].map((url) => Api.request({ url })));
    expect(responses).toMatchObject([{ data: refusal }, { data: refusal }]);
    expect([ended.mock.calls, User.token, profileRequests(client).length]).toEqual([[], 'old', 1]);

    // A request sent after the check gets no benefit from it: its refusal asks for the profile
    // again, which now ends the login.
    replies[PROFILE] = { code: 401 };
    await Api.request({ url: '/a' });
    expect([ended.mock.calls.length, User.token]).toEqual([1, undefined]);
  });

  test.each([
    ['before its refusal', '/a'],
    ['while the own profile is asked for', PROFILE],
  ])('ends nothing when it has been replaced %s', async (_, slow) => {
    const { Api, User, sent, replies, ended } = launch();
    let refuse = (_reply: object) => {};
    const late = new Promise<object>((resolve) => (refuse = resolve));
    // The computed `[slow]` comes last and so overrides one of the two refusals with the reply
    // that is still pending.
    Object.assign(replies, { '/a': { code: 401 }, [PROFILE]: { code: 401 }, [slow]: late });
    const response = Api.request({ url: '/a' });
    await settle();
    User.token = 'new';
    refuse({ code: 401 });
    await response;
    // The token was replaced before the refusal came, so that refusal says nothing about the new
    // one. In the first case the last request is `/a` itself: the profile is not even asked for.
    expect([ended.mock.calls, User.token, sent.at(-1)?.address]).toEqual([[], 'new', `${slow}?`]);
  });

  test('ends nothing when it is not ours', async () => {
    const { Api, User, replies, ended } = launch();
    const url = 'https://other.test/schools';
    // The profile would confirm a refusal, so the login survives only if the other host's 401 is
    // not looked into.
    Object.assign(replies, { [url]: { code: 401 }, [PROFILE]: { code: 401 } });
    await Api.request({ url });
    expect([ended.mock.calls, User.token]).toEqual([[], 'old']);
  });

  // A token stored without a `User` is the anonymous account's. It is dropped, but nobody is told
  // that a login has ended, and the backend's English message is blanked.
  test("is let go of, but ends no login, when it is the anonymous account's", async () => {
    const { Api, User, replies, ended } = launch({ 'User.token': 'old' });
    Object.assign(replies, { '/a': { code: 401, message: 'Unauthenticated.' }, [PROFILE]: { code: 401 } });
    expect(await Api.request({ url: '/a' })).toMatchObject({ data: { code: 401, message: '' } });
    expect([ended.mock.calls, User.token]).toEqual([[], undefined]);
  });

  // Member 7 is known but has no token, so the request is parked in that member's name. For member
  // 8 or no member it is rejected without being sent, or a post would be published under the wrong
  // account.
  test.each([
    ['the same member', { id: 7 }, ['Bearer new']],
    ['another member', { id: 8 }, []],
    ['the anonymous account', undefined, []],
  ])('lets what it has parked go out for nobody but its member: %s', async (_, next, sentWith) => {
    const client = launch({ User: { id: 7 } });
    const { Api, User } = client;
    const parked = Promise.allSettled([Api.request({ url: '/publish', method: 'POST' })]);
    await settle();
    User.currentUser = next && User.parseJson(next);
    User.token = 'new';
    Api.releaseParked();
    expect(await parked).toMatchObject([{ status: sentWith.length > 0 ? 'fulfilled' : 'rejected' }]);
    expect(tokens(client)).toEqual(sentWith);
  });
});
