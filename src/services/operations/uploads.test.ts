/*
 * Runs the upload functions against a launched client whose backend replies, native file transfers
 * and progress events are under the test's control. A picture takes the full path: token request,
 * transfer to the storage, registration of the returned key, and the record that comes back. The
 * tests break this path at different points and read from `sent` and `transfers` how far it got
 * and what was repeated. Those about waiting move fake timers, so the seconds they advance mirror
 * the time limits and pauses of the code.
 */
import { type Client, launchClient, SERVER, settle } from '@testing/launchClient';

const TOKEN = '/api/1.0/upload-token';
const KEY = '/api/1.0/upload-key';
const MINUTE = 60_000;
const failure = { name: 'RequestFailure' };

/**
 * Sets up a client on which an upload succeeds; a test then spoils just the step it is about. The
 * key `K` from the transfer is the one the registration has to send.
 */
function launch() {
  const client = launchClient();
  client.replies[TOKEN] = { code: 200, data: { token: 'up-1' } };
  client.replies[KEY] = { code: 200, data: { data: [{ id: 5, url: 'https://files.test/K' }] } };
  client.transfers.uploadFile.mockResolvedValue({ key: 'K' });
  return client;
}

// A test that fails would leave its timers to the next one.
afterEach(() => jest.useRealTimers());

test('a picture is stored, registered and answered as its record', async () => {
  const { Api, transfers, sent } = launch();

  expect(await Api.uploadOneImage('/a.jpg')).toMatchObject({ id: 5, url: 'https://files.test/K' });

  expect(transfers.uploadFile.mock.calls).toEqual([
    ['https://upload.test', {}, '/a.jpg', 'file', { token: 'up-1' }],
  ]);
  // On arrays `toMatchObject` also compares the length, so a third request would fail this.
  expect(sent).toMatchObject([{ address: TOKEN }, { address: KEY, body: '{"keys":["K"]}' }]);
});

// Both outcomes have to end the listening. The event for another file is dropped, and so is the
// one that arrives after the upload has settled, which leaves a single call: a value of 0.125 is
// reported as 12.5 percent.
test.each([
  ['stored', async () => ({ key: 'K' })],
  ['lost', () => Promise.reject(new Error('lost'))],
])('progress is that of the own file, until it is %s', async (_, outcome) => {
  const { Api, transfers, emit } = launch();
  transfers.uploadFile.mockImplementation(() => {
    emit('EventProgressUpdate', { url: '/a.jpg', value: 0.125 });
    emit('EventProgressUpdate', { url: '/other.jpg', value: 0.9 });
    return outcome();
  });
  const progress = jest.fn();

  // The lost transfer rejects, and `allSettled` lets the test go on to the late event in either
  // case.
  await Promise.allSettled([Api.uploadOneImage('/a.jpg', progress)]);
  emit('EventProgressUpdate', { url: '/a.jpg', value: 1 });

  expect(progress.mock.calls).toEqual([[{ url: '/a.jpg', value: 0.125, progress: 12.5 }]]);
});

// The token is kept for 3,600,000 ms, and the comparison is `>=`: at 59 minutes the cached one is
// still used, at exactly 60 a new one is fetched. When that fetch is refused, no token can be read
// from the reply, so the cache stays as it was and `up-1` is used again.
test.each([
  [59, { code: 200, data: { token: 'up-2' } }, 'up-1'],
  [60, { code: 200, data: { token: 'up-2' } }, 'up-2'],
  [60, { code: 500 }, 'up-1'],
])('after %d minutes, with the backend answering %j, the token is %s', async (minutes, reply, token) => {
  const { Api, transfers, replies } = launch();
  const now = jest.spyOn(Date, 'now').mockReturnValue(1000 * MINUTE);
  await Api.qiniuUploadMedia('/a.jpg');

  now.mockReturnValue((1000 + minutes) * MINUTE);
  replies[TOKEN] = reply;
  await Api.qiniuUploadMedia('/b.jpg');

  expect(transfers.uploadFile.mock.lastCall?.[4]).toEqual({ token });
});

// The last column lists the requests that may have gone out by the time of the failure. Without a
// key there is nothing to register, so `KEY` is missing there. A refused registration shows `KEY`
// once, because any response, even a refusal, ends the repetition; only a lost one is tried again.
test.each<[string, (client: Client) => unknown, string[]]>([
  ['the token is refused', ({ replies }) => (replies[TOKEN] = { code: 500 }), [TOKEN]],
  ['the network is gone', ({ replies }) => (replies[TOKEN] = new Error('offline')), [TOKEN]],
  ['the transfer breaks', ({ transfers }) => transfers.uploadFile.mockRejectedValue(new Error()), [TOKEN]],
  ['the storage gives no key', ({ transfers }) => transfers.uploadFile.mockResolvedValue({}), [TOKEN]],
  ['the registration is refused', ({ replies }) => (replies[KEY] = { code: 500 }), [TOKEN, KEY]],
  ['no record comes back', ({ replies }) => (replies[KEY] = { code: 200, data: { data: [] } }), [TOKEN, KEY]],
])('an upload fails when %s', async (_, spoil, asked) => {
  const client = launch();
  spoil(client);
  await expect(client.Api.uploadOneImage('/a.jpg')).rejects.toMatchObject(failure);
  expect(client.sent.map(({ address }) => address)).toEqual(asked);
});

test.each<[string, unknown, number]>([
  ['is lost', new Error('lost'), 0],
  ['gets no response for half a minute', new Promise(() => {}), 30_000],
])(
  'a registration that %s is repeated with the same key, and the file is stored once',
  async (_, lost, ms) => {
    jest.useFakeTimers();
    const { Api, transfers, replies, sent } = launch();
    const reply = replies[KEY];
    replies[KEY] = lost;
    const upload = Api.uploadOneImage('/film.mp4');
    // The first try fails after `ms`, and the next follows 2 seconds later. This stops halfway
    // through that pause, at 1 second or at 31, so that the good reply is back in place before the
    // second try at 2 or 32 seconds.
    await jest.advanceTimersByTimeAsync(ms + 1000);
    replies[KEY] = reply;
    await jest.advanceTimersByTimeAsync(1000);

    expect(await upload).toMatchObject({ id: 5 });
    expect(transfers.uploadFile).toHaveBeenCalledTimes(1);
    // The token request is cut off by `slice(1)`; what remains are the two registrations with an
    // identical body.
    expect(sent.map(({ address, body }) => [address, body]).slice(1)).toEqual([
      [KEY, '{"keys":["K"]}'],
      [KEY, '{"keys":["K"]}'],
    ]);
  },
);

test('an upload fails when its registration gets no response three times', async () => {
  jest.useFakeTimers();
  const { Api, replies, sent } = launch();
  const outcome = jest.fn();
  // A promise that never settles stands for a silent backend, so only the time limit can end a
  // try.
  replies[KEY] = new Promise(() => {});
  Api.uploadOneImage('/film.mp4').catch(outcome);
  // Three tries of 30 seconds with two pauses of 2 seconds between them: 30 + 2 + 30 + 2 + 30 =
  // 94.
  await jest.advanceTimersByTimeAsync(94_000);
  expect(outcome).toHaveBeenCalledWith(expect.objectContaining(failure));
  expect(sent.map(({ address }) => address)).toEqual([TOKEN, KEY, KEY, KEY]);
});

// The member is compared after the transfer, before a registration and after it. A change during
// the transfer therefore stops the upload before `KEY` is asked; a change during the registration
// can't take that request back, but its record is not handed to the next member.
test.each([
  ['stored', [TOKEN]],
  ['registered', [TOKEN, KEY]],
])('an upload fails when another member has come while it was being %s', async (stage, asked) => {
  const { Api, User, transfers, replies, sent } = launch();
  await User.ready;
  User.currentUser = User.parseJson({ id: 1 });
  const changeMember = () => (User.currentUser = User.parseJson({ id: 2 }));
  const reply = replies[KEY];
  // An assignment yields the assigned member, which is truthy, so `&&` goes on to the normal
  // result. The getter swaps the member at the moment the reply to the registration is read.
  if (stage === 'stored') transfers.uploadFile.mockImplementation(async () => changeMember() && { key: 'K' });
  else Object.defineProperty(replies, KEY, { get: () => changeMember() && reply });

  await expect(Api.uploadOneImage('/report.jpg')).rejects.toMatchObject(failure);
  expect(sent.map(({ address }) => address)).toEqual(asked);
});

test.each([TOKEN, KEY])('an upload whose login ends at %s goes on when the member is back', async (path) => {
  const { Api, User, transfers, replies } = launch();
  await User.ready;
  User.currentUser = User.parseJson({ id: 1 });
  const reply = replies[path];
  // The profile has to refuse the token as well; a 401 from one path alone would leave the login
  // standing.
  Object.assign(replies, { [path]: { code: 401 }, '/api/1.0/user/profile': { code: 401 } });
  const upload = Api.uploadOneImage('/film.mp4');
  await settle();
  // The token is gone while the member is still known, which is the state in which the upload
  // sends its request a second time. That request is parked until the release below.
  expect(User.token).toBeUndefined();

  replies[path] = reply;
  User.token = 'new';
  Api.releaseParked();
  expect(await upload).toMatchObject({ id: 5 });
  // Only the refused request is repeated, not the transfer.
  expect(transfers.uploadFile).toHaveBeenCalledTimes(1);
});

// Files may queue in the host, so progress of another file counts as a sign of life. The event at
// 20 seconds moves the limit to 50: at 49 the upload still waits, at 50 it fails.
test('an upload fails half a minute after the last transfer of any file', async () => {
  jest.useFakeTimers();
  const { Api, transfers, emit } = launch();
  transfers.uploadFile.mockReturnValue(new Promise(() => {}));
  const outcome = jest.fn();
  Api.uploadOneImage('/queued.jpg').catch(outcome);
  await jest.advanceTimersByTimeAsync(20_000);
  emit('EventProgressUpdate', { url: '/first.jpg', value: 0.5 });
  await jest.advanceTimersByTimeAsync(29_000);
  expect(outcome).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1000);
  expect(outcome).toHaveBeenCalledWith(expect.objectContaining(failure));
});

test('an upload without a file fails before the host is asked', async () => {
  const { Api, transfers } = launch();
  await expect(Api.uploadMedicalData('')).rejects.toMatchObject(failure);
  expect(transfers.uploadFile).not.toHaveBeenCalled();
});

// `wrong_ids` goes into the address as it is, without being encoded again. The PDF is stored under
// a key like other files, but `KEY` is not asked; the address is built from the key alone.
test('an export is downloaded with the token alone, and stored without being registered', async () => {
  const { Api, transfers, sent } = launch();
  transfers.downloadFile.mockResolvedValue({ tempFilePath: '/export.pdf' });

  const { tempFilePath } = await Api.cratePDF({ wrong_ids: 'wis[]=11&wis[]=12', format: 1 });
  const address = await Api.uploadPDF(tempFilePath);

  expect(transfers.downloadFile.mock.calls).toEqual([
    [`${SERVER}/api/generate-pdf?wis[]=11&wis[]=12&format=1`, { Authorization: 'Bearer stored-token' }],
  ]);
  expect(address).toBe('https://files.test/K?attname=K.pdf');
  expect(sent).toMatchObject([{ address: TOKEN }]);
});

test('a download that breaks is the typed failure', async () => {
  const { Api, transfers } = launch();
  transfers.downloadFile.mockRejectedValue(new Error('lost'));
  await expect(Api.cratePDF({ wrong_ids: 'wis[]=1', format: 0 })).rejects.toMatchObject(failure);
});
