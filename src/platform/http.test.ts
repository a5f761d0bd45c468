/*
 * Runs `sendHttp` against a mocked `fetch` and checks what it sends, what it resolves with and how
 * it fails. Fake timers let the time limit pass without waiting. That limit is state of the
 * module, so it is put back after each test together with the real timers and `fetch`.
 */
import { type HttpRequest, RequestFailure, sendHttp, setRequestTimeLimit } from './http';

const url = 'https://backend.test/x';
/**
 * A reply that never settles, not even when the signal aborts, so only the clock inside `sendHttp`
 * can end such a request.
 */
const never = () => new Promise<never>(() => {});
const serve = (reply: () => Promise<Response>) => jest.spyOn(globalThis, 'fetch').mockImplementation(reply);
/**
 * The response itself arrives, and only reading its body goes wrong: the `text` set on the object
 * hides the inherited one.
 */
const breakingOff = (text: () => Promise<string>) => async () => Object.assign(new Response(), { text });

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  setRequestTimeLimit();
});

// Three UTF-16 units of two emojis are one whole emoji and half of the next. `encodeURIComponent`
// throws on a lone half, so the half has to be dropped first.
test.each<[string, HttpRequest, string, string?]>([
  ['a GET without payload', { url }, `${url}?`],
  ['keys in their order', { url, data: { page: 1, a: '2' } }, `${url}?page=1&a=2`],
  ['an address that has a query', { url: `${url}?k=1`, data: { page: 1 } }, `${url}?k=1&page=1`],
  ['odd values', { url, data: { a: undefined, b: null, c: true } }, `${url}?a=undefined&b=null&c=true`],
  ['lists', { url, data: { 'ids[]': [1, 2], none: [] } }, `${url}?ids%5B%5D=1%2C2&none=`],
  ['signs of the query itself', { url, data: { q: '心 &=#' } }, `${url}?q=%E5%BF%83%20%26%3D%23`],
  ['an emoji and a half', { url, data: { q: '😀😀'.slice(0, 3) } }, `${url}?q=%F0%9F%98%80`],
  ['a POST', { url, method: 'POST', data: { a: undefined, b: null, c: [1] } }, url, '{"b":null,"c":[1]}'],
  ['a DELETE', { url, method: 'DELETE', data: { id: '1' } }, url, '{"id":"1"}'],
])('writes %s', async (...[, request, address, body]) => {
  const fetch = serve(async () => new Response('{}'));
  await sendHttp(request);
  const [sentTo, init] = fetch.mock.lastCall ?? [];
  expect([sentTo, init?.method, init?.body]).toEqual([address, request.method ?? 'GET', body]);
});

test('JSON is an answer whatever the status, and leaves no timer behind', async () => {
  serve(async () => new Response('{"code":500}', { status: 500, headers: { 'x-trace': '7' } }));
  expect(await sendHttp({ url })).toMatchObject({
    statusCode: 500,
    header: { 'x-trace': '7' },
    data: { code: 500 },
  });
  expect(jest.getTimerCount()).toBe(0);
});

test.each<[string, () => Promise<Response>, string]>([
  ['HTML', async () => new Response('<html>Bad Gateway</html>'), 'notJson'],
  ['an empty body', async () => new Response(''), 'notJson'],
  ['no network', () => Promise.reject(new TypeError('Network request failed')), 'network'],
  ['a connection lost half-way', breakingOff(() => Promise.reject(new TypeError('terminated'))), 'network'],
  ['silence', never, 'silence'],
  ['a body that stops half-way', breakingOff(never), 'silence'],
])('%s is the one typed failure', async (_, reply, kind) => {
  serve(reply);
  const outcome = sendHttp({ url }).catch((error: unknown) => error);
  // Ten steps of 3,000 ms make up the usual limit. The `catch` above is attached before time
  // moves, so no rejection goes unhandled.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await outcome).toBeInstanceOf(RequestFailure);
  expect(await outcome).toMatchObject({ kind });
});

test.each([
  [undefined, 30_000],
  [200, 200],
])('with the limit set to %s a silent connection is given up after %d ms', async (limit, ms) => {
  const fetch = serve(never);
  setRequestTimeLimit(limit);
  sendHttp({ url }).catch(() => {});
  // `fetch` is called before `sendHttp` first yields, so its signal can be read without awaiting.
  const signal = fetch.mock.lastCall?.[1]?.signal;

  // A limit of 200 ms is ten steps of 20: after 199 ms nine have passed, and the tenth aborts.
  await jest.advanceTimersByTimeAsync(ms - 1);
  expect(signal?.aborted).toBe(false);
  await jest.advanceTimersByTimeAsync(1);
  expect(signal?.aborted).toBe(true);
});

test('the timer that is overdue when the app comes back ends no request', async () => {
  const fetch = serve(never);
  sendHttp({ url }).catch(() => {});
  // Fires one step of ten, as a single overdue timer would.
  await jest.advanceTimersToNextTimerAsync();
  expect(fetch.mock.lastCall?.[1]?.signal?.aborted).toBe(false);
});
