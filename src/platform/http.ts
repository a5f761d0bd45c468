import { wholeCharacters } from '@/base/wholeCharacters';

import { whileServerAsked } from './serverWait';

export type Method = 'GET' | 'POST' | 'DELETE';
export type Payload = Readonly<Record<string, unknown>>;
export type HeaderValues = Readonly<Record<string, string | number>>;

export interface HttpRequest {
  url: string;
  /** GET when missing. */
  method?: Method;
  /** The query of a GET, the JSON body of the others. */
  data?: Payload;
  header?: HeaderValues;
}

export interface HttpResponse<Body = unknown> {
  statusCode: number;
  header: Record<string, string>;
  data: Body;
}

type FailureKind = 'network' | 'silence' | 'notJson' | 'transfer';

/** The one expected failure of a request, an upload or a download. Whatever else is thrown is a bug. */
export class RequestFailure extends Error {
  override readonly name = 'RequestFailure';
  readonly kind: FailureKind;

  constructor(kind: FailureKind, cause?: unknown) {
    super(`Request failed: ${kind}`, { cause });
    this.kind = kind;
  }
}

/**
 * The time limit is counted in steps. Timers stand still while the app is away, and a single one would be overdue at
 * the return, before a response that has come meanwhile is heard.
 */
const LIMIT_STEPS = 10;
const usualTimeLimit = 30_000;
let timeLimit = usualTimeLimit;

/** For the preview, where nobody wants to wait half a minute. Without a value the usual limit is back. */
export function setRequestTimeLimit(ms = usualTimeLimit) {
  timeLimit = ms;
}

/** The server is used to `String`'s spellings: "undefined" for a missing value, "1,2" for a list. */
function withQuery(url: string, data: Payload = {}) {
  const pairs = Object.entries(data).map(
    ([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(wholeCharacters(String(value)))}`,
  );
  return `${url}${url.includes('?') ? '&' : '?'}${pairs.join('&')}`;
}

async function exchange(url: string, init: RequestInit): Promise<HttpResponse<string>> {
  const abort = new AbortController();
  let stepsPassed = 0;
  let clock: ReturnType<typeof setInterval> | undefined;
  const silence = new Promise<never>((_, reject) => {
    clock = setInterval(() => {
      if (++stepsPassed < LIMIT_STEPS) return;
      reject(new RequestFailure('silence'));
      abort.abort();
    }, timeLimit / LIMIT_STEPS);
  });

  const receive = async () => {
    try {
      const response = await fetch(url, { ...init, signal: abort.signal });
      const header: Record<string, string> = {};
      response.headers.forEach((value, name) => (header[name] = value));
      return { statusCode: response.status, header, data: await response.text() };
    } catch (error) {
      throw new RequestFailure('network', error);
    }
  };

  return whileServerAsked(Promise.race([receive(), silence])).finally(() => clearInterval(clock));
}

export const UNAUTHORISED = 401;

/** Resolves for every HTTP status whose body is JSON, and for a refused token; rejects with a `RequestFailure` otherwise. */
export async function sendHttp({
  url,
  method = 'GET',
  data,
  header = {},
}: HttpRequest): Promise<HttpResponse> {
  const headers = Object.fromEntries(Object.entries(header).map(([name, value]) => [name, String(value)]));
  const response =
    method === 'GET'
      ? await exchange(withQuery(url, data), { method, headers })
      : await exchange(url, { method, headers, body: JSON.stringify(data) });
  try {
    return { ...response, data: JSON.parse(response.data) };
  } catch {
    // A gateway refuses a token in HTML.
    if (response.statusCode === UNAUTHORISED) return { ...response, data: undefined };
    // No cause: the parser's error quotes the body, which may hold a secret.
    throw new RequestFailure('notJson');
  }
}
