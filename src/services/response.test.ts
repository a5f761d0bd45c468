import { notice } from '@/platform/dialogs';

import { accepted, attempt, dataOf, pageOf, readEnvelope, RequestFailure, rowsOf } from './response';

const answer = (body: unknown) => ({ statusCode: 200, header: {}, data: readEnvelope(body) });

beforeEach(() => {
  jest.useFakeTimers();
  notice.set(undefined);
});
afterEach(() => jest.useRealTimers());

test('an attempt swallows a failed request and nothing else', async () => {
  await expect(attempt(Promise.reject(new RequestFailure('network')))).resolves.toBeUndefined();
  await expect(attempt(Promise.reject(new TypeError('a bug')))).rejects.toThrow('a bug');
});

test.each([
  ['a success', answer({ code: 200, message: 'ok' }), '发送失败', undefined],
  ['a refusal with words', answer({ code: 400, message: '内容太短' }), '发送失败', '内容太短'],
  ['a refusal without words', answer({ code: 400, message: null }), '发送失败', '发送失败'],
  ['JSON that is no envelope', answer(null), undefined, '网络异常，请稍后重试'],
  ['no answer', undefined, '发送失败', '发送失败'],
  ['no answer and no text for it', undefined, undefined, '网络异常，请稍后重试'],
])('what the member is told of %s', (_, given, fallbackText, text) => {
  expect(accepted(given, fallbackText)).toBe(text === undefined);
  expect(notice.get()).toEqual(text && { kind: 'text', text, mask: false });
});

test.each([
  ['a page', answer({ code: 200, data: { data: [1, 2] } }), [1, 2]],
  ['a plain list', answer({ code: 200, data: [1] }), [1]],
  ['null', answer({ code: 200, data: null }), []],
  ['a page whose rows are no list', answer({ code: 200, data: { data: 'x' } }), []],
  ['a refusal', answer({ code: 403, data: [1] }), []],
  ['no answer', undefined, []],
])('the rows of %s', (_, given, rows) => {
  expect(rowsOf(given)).toEqual(rows);
});

test('paging is read as numbers', () => {
  const page = answer({ code: 200, data: { data: [1], last_page: 3, per_page: '10' } });
  expect(pageOf(page)).toEqual({ rows: [1], lastPage: 3, perPage: 10, total: 0 });
});

test('a refusal carries no data, and what stands beside the data is kept', () => {
  expect(dataOf(answer({ code: 400, data: { text: 'x' } }))).toBeUndefined();
  expect(answer({ code: 200, top_image: 'a.png' }).data.top_image).toBe('a.png');
});
