import { type Client, launchClient, settle } from '@testing/launchClient';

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

  await Api.request({ url: '/x', header: { Version: '0', Authorization: 'mine', extra: 'kept' } });

  expect(sent[0]?.headers).toEqual({
    ...standardHeaders,
    platform,
    Authorization: 'Bearer stored-token',
    extra: 'kept',
  });
});

test.each([
  ['has not answered', () => new Promise<string>(() => {})],
  ['has failed', () => Promise.reject(new Error('no version'))],
])('the client version is empty when the host %s', async (_, clientVersion) => {
  const { Api, sent } = launchClient({ clientVersion: clientVersion() });
  await settle();
  await Api.walletInfo();
  expect(sent[0]?.headers['client-version']).toBe('');
});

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
  Api.event.loginSuccess.hear(() => void Api.request({ url: '/later' }));
  await settle();
  expect(sent).toEqual([]);

  User.token = 'new';
  Api.event.loginSuccess.tell();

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
  Api.releaseParked();
  await settle();
  expect(sent).toEqual([]);

  User.token = 'new';
  Api.releaseParked();
  await response;
  Api.releaseParked();
  await settle();
  expect(sent).toHaveLength(1);
});

test("an absolute address waits for a session too, and never gets the member's token", async () => {
  const { Api, User, sent } = launchClient({ stored: {} });
  const response = Api.request({ url: 'https://other.test/schools', data: { page: 1 } });
  await settle();
  expect(sent).toEqual([]);

  User.token = 'member';
  Api.releaseParked();
  await response;
  expect(sent).toMatchObject([
    { address: 'https://other.test/schools?page=1', headers: { Authorization: 'Bearer developer-token' } },
  ]);
});
