import { fields } from '@/base/fields';
import { toast } from '@/platform/dialogs';
import type { Undo } from '@/platform/events';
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
export type Answer = HttpResponse<Envelope>;

type Success = Answer & { data: { code: 200 } };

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
 * The result, or nothing when the request or the upload failed. Everything below takes that nothing as a refusal.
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

/** For an effect, which returns the undo: an answer that comes after the effect has ended is dropped. */
export function hearAnswer(request: Promise<Answer>, take: (answer: Answer | undefined) => void): Undo {
  let isWanted = true;
  void attempt(request).then((answer) => {
    if (isWanted) take(answer);
  });
  return () => {
    isWanted = false;
  };
}

export const envelope = (answer: Answer | undefined) => answer?.data ?? readEnvelope(undefined);

export const succeeded = (answer: Answer | undefined): answer is Success => answer?.data.code === 200;

/** Like `succeeded`, but tells the member why not: in the server's words, or else with `fallbackText`. */
export function accepted(answer: Answer | undefined, fallbackText?: string): answer is Success {
  if (succeeded(answer)) return true;
  toast(envelope(answer).message || (fallbackText ?? (answer ? '操作失败' : '网络异常，请稍后重试')));
  return false;
}

/** What a successful answer carries, for a model's `parseJson`. Nothing for a refusal. */
export const dataOf = (answer: Answer | undefined): unknown =>
  succeeded(answer) ? answer.data.data : undefined;

/** The field readers of `dataOf`: `fieldsOf(answer).text('url')`. */
export const fieldsOf = (answer: Answer | undefined) => fields(dataOf(answer));

/** The rows in an envelope's `data`, whether that is one page of many or a plain list. */
export function rowsIn(data: unknown): unknown[] {
  const rows = Array.isArray(data) ? data : fields(data).raw('data');
  return Array.isArray(rows) ? rows : [];
}

/** The rows of a successful answer. None for a refusal. */
export const rowsOf = (answer: Answer | undefined) => rowsIn(dataOf(answer));

/** The rows with their paging; a figure that the server left out is 0. */
export function pageOf(answer: Answer | undefined): Paged {
  const page = fieldsOf(answer);
  return {
    rows: rowsOf(answer),
    lastPage: page.count('last_page'),
    perPage: page.count('per_page'),
    total: page.count('total'),
  };
}
