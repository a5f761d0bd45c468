import { fields, isRecord } from '@/base/fields';
import { toast } from '@/platform/dialogs';
import { type HttpResponse, RequestFailure } from '@/platform/http';

export { RequestFailure };

export interface Envelope {
  /** 200 is success, everything else a refusal. */
  code: number;
  /** Words for the member; may be empty. */
  message: string;
  data: unknown;
  /** A few operations put more beside `data`. */
  [beside: string]: unknown;
}

/** What an operation resolves with. */
export type ApiResponse = HttpResponse<Envelope>;

type Success = ApiResponse & { data: { code: 200 } };

export interface Paged {
  rows: unknown[];
  lastPage: number;
  perPage: number;
  total: number;
}

/** Makes an envelope of whatever JSON came. One without a `code` reads as a refusal. */
export function readEnvelope(body: unknown): Envelope {
  const { code, message, data, ...beside } = fields(body).json;
  return {
    code: typeof code === 'number' ? code : 0,
    message: typeof message === 'string' ? message : '',
    data,
    ...beside,
  };
}

/**
 * The result, or `undefined` when the request or the upload failed. The readers below take that as a refusal.
 * Also the way to send without waiting: `void attempt(Api.addPostViewCount({ postId }))`.
 */
export async function attempt<T>(request: Promise<T>): Promise<T | undefined> {
  try {
    return await request;
  } catch (error) {
    if (error instanceof RequestFailure) return undefined;
    throw error;
  }
}

/** One response for several requests: its `data` lists theirs. A refusal of one is the refusal of all. */
export async function together(requests: readonly Promise<ApiResponse>[]): Promise<ApiResponse> {
  const responses = await Promise.all(requests);
  const data = readEnvelope({ code: 200, data: responses.map(dataOf) });
  return responses.find((response) => !succeeded(response)) ?? { statusCode: 200, header: {}, data };
}

export const envelope = (response: ApiResponse | undefined) => response?.data ?? readEnvelope(undefined);

export const succeeded = (response: ApiResponse | undefined): response is Success =>
  response?.data.code === 200;

export const refusalWords = (response: ApiResponse | undefined, fallbackText = '网络异常，请稍后重试') =>
  envelope(response).message || fallbackText;

/** Like `succeeded`, but tells the member why not: in the server's words, or else with `fallbackText`. */
export function accepted(response: ApiResponse | undefined, fallbackText?: string): response is Success {
  if (succeeded(response)) return true;
  toast(refusalWords(response, fallbackText));
  return false;
}

/** The `data` of a successful response, for a model's `parseJson`; `undefined` for a refusal. */
export const dataOf = (response: ApiResponse | undefined): unknown =>
  succeeded(response) ? response.data.data : undefined;

/** The field readers of `dataOf`: `fieldsOf(response).text('url')`. */
export const fieldsOf = (response: ApiResponse | undefined) => fields(dataOf(response));

/** The rows in an envelope's `data`, whether that is one page of many or a plain list. */
export function rowsIn(data: unknown): unknown[] {
  const rows = Array.isArray(data) ? data : fields(data).raw('data');
  return Array.isArray(rows) ? rows : [];
}

/** A reader of those rows, as a list's `handleData`: `rowsAs(Post.parseJson)`. A row that is no record is left out. */
export const rowsAs =
  <Item>(read: (row: unknown) => Item) =>
  (data: unknown) =>
    rowsIn(data)
      .filter(isRecord)
      .map((row) => read(row));

/** The rows of a successful response. None for a refusal. */
export const rowsOf = (response: ApiResponse | undefined) => rowsIn(dataOf(response));

/** The rows with their paging; a figure that the server left out is 0. */
export function pageOf(response: ApiResponse | undefined): Paged {
  const page = fieldsOf(response);
  return {
    rows: rowsOf(response),
    lastPage: page.count('last_page'),
    perPage: page.count('per_page'),
    total: page.count('total'),
  };
}
