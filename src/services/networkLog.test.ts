import { type Client, launchClient, SERVER, settle } from '@testing/launchClient';

async function launchWithLog(stored: unknown = 'on') {
  const client = launchClient({ stored: { 'User.token': 'stored-token', RN_NETWORK_LOG_TOGGLE: stored } });
  await settle();
  return client;
}

/** Every file of the log, by its name under the log's folder. */
async function logged({ Api, files }: Client) {
  await settle();
  const texts: Record<string, string> = {};
  for (const day of await files.listDirectory(Api.logDir())) {
    for (const name of await files.listDirectory(`${Api.logDir()}${day}/`)) {
      texts[`${day}/${name}`] = await files.readText(`${Api.logDir()}${day}/${name}`);
    }
  }
  return texts;
}

afterEach(() => jest.useRealTimers());

test('an answered request becomes one file, named by the moment and the path', async () => {
  const client = await launchWithLog();
  jest.useFakeTimers({
    now: new Date(2024, 2, 1, 9, 5, 3, 7),
    doNotFake: ['setTimeout', 'clearTimeout', 'nextTick', 'queueMicrotask', 'setImmediate'],
  });
  client.playPhone('android');
  client.replies['/api/1.0/post/view'] = { code: 200, message: '好' };

  await client.Api.addPostViewCount({ postId: '9' });

  const request = {
    url: `${SERVER}/api/1.0/post/view`,
    method: 'POST',
    data: { post_id: '9' },
    header: {
      appid: 'wx-app',
      Version: '2.0.168',
      'client-version': '3.1.0',
      platform: 1,
      'content-type': 'application/json',
    },
    api: '/api/1.0/post/view',
  };
  const texts = await logged(client);
  expect(Object.keys(texts)).toEqual(['2024-3-1/09-05-03-7--api-1.0-post-view.txt']);
  expect(Object.values(texts)[0]?.split('\n')).toEqual([
    '----------',
    `request: ${JSON.stringify(request)}`,
    '----------',
    expect.stringMatching(/^response: {"statusCode":200,"header":{.*},"data":{"code":200,"message":"好"}}$/),
    '----------',
    '',
  ]);
});

test.each<[string, (api: Client['Api']) => Promise<unknown>]>([
  ['code', (api) => api.phoneLogin({ phone: '1', code: 'SECRET' })],
  ['code', (api) => api.onlyPhone({ phone: '1', code: 'SECRET' })],
  ['code', (api) => api.wxWithdraw({ amount: 1, code: 'SECRET', phone: '1' })],
  ['code', (api) => api.authNotify({ code: 'SECRET' })],
  ['cert_no', (api) => api.valid({ certName: '林', certNo: 'SECRET' })],
  ['receipts', (api) => api.appleValid({ receipts: 'SECRET', orderId: 1 })],
])('the %s of a request reaches the server and not the log (%#)', async (key, call) => {
  const client = await launchWithLog();
  await call(client.Api);

  const [text] = Object.values(await logged(client));
  expect(JSON.stringify(client.sent)).toContain('SECRET');
  expect(text).toContain(`"${key}":""`);
  expect(text).not.toMatch(/SECRET|stored-token/);
});

test('tokens and signatures at any depth of an answer reach the caller and not the log', async () => {
  const client = await launchWithLog();
  const data = {
    token: 'SECRET',
    sons: [{ im: { sig: 'SECRET' }, apple_user_id: 'SECRET' }],
    identity_no: 'SECRET',
  };
  client.replies['/api/1.0/user/get-code-info'] = { code: 200, data };

  const answer = await client.Api.getCodeInfo({ code: 'AB12' });

  const [text] = Object.values(await logged(client));
  expect(answer.data.data).toEqual(data);
  expect(text).toContain('{"token":"","sons":[{"im":{"sig":""},"apple_user_id":""}],"identity_no":""}');
  expect(text).toContain('{"code":"AB12"}');
});

test('an address loses its token, in the request, in the answer and in the name of the file', async () => {
  const client = await launchWithLog();
  const data = { download_url: 'https://files.test/a.pdf?e=1&token=SECRET#page=2' };
  client.replies['/schools'] = { code: 200, data };

  await client.Api.request({ url: '/schools?sig=SECRET&kind=2' });

  const log = JSON.stringify(await logged(client));
  expect(log).toContain('a.pdf?e=1&token=#page=2');
  expect(log).toContain('/schools?sig=&kind=2');
  expect(log).not.toContain('SECRET');
});

test.each<[string, unknown, (api: Client['Api']) => Promise<unknown>]>([
  ['while the log is off', 'off', (api) => api.walletInfo()],
  ['when no switch is stored', null, (api) => api.walletInfo()],
  ['of a path that needs no login', 'on', (api) => api.createUser({ deviceInfo: '{}' })],
  ['of a request that failed', 'on', (api) => api.request({ url: '/lost' }).catch(() => {})],
])('nothing is written %s', async (_, stored, call) => {
  const client = await launchWithLog(stored);
  client.replies['/lost'] = new Error('offline');
  await call(client.Api);
  expect(await logged(client)).toEqual({});
});

test('switching on wins over the switch still being read; switching off deletes the files', async () => {
  const client = launchClient();
  const { Api, setStorage } = client;
  Api.turnOnLog();
  await Api.walletInfo();
  expect(Object.keys(await logged(client))).toHaveLength(1);

  Api.turnOffLog();

  expect(Api.isLogOn()).toBe(false);
  expect(await logged(client)).toEqual({});
  expect(setStorage.mock.calls).toEqual([
    ['RN_NETWORK_LOG_TOGGLE', 'on'],
    ['RN_NETWORK_LOG_TOGGLE', 'off'],
  ]);
});

test('a full disk does not fail the request', async () => {
  const { Api, files } = await launchWithLog();
  jest.spyOn(files, 'writeText').mockRejectedValue(new Error('full'));
  await expect(Api.walletInfo()).resolves.toMatchObject({ data: { code: 200 } });
});
