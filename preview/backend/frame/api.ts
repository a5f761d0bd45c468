/*
 * Serves the app's API calls from a table of handlers. Each call is read into an `Asked`,
 * remembered, and handed to `troubles`, which may answer it, delay it or let it through to
 * `respond`. There the handler is looked up, the caller is found from the token, and the result or
 * a `Refusal` goes into the same envelope. Refusals therefore travel with HTTP status 200 and
 * carry their number only in `code`.
 */
import { Hono, type HonoRequest } from 'hono';

import { accounts } from '../../accounts';
import { findMember, memberOfToken } from '../world/members';
import type { World } from '../world/world';
import { JsonText, Refusal, refuse, wholePath, WithMore, type Handler, type Handlers } from './handlers';
import { isRecord, readInput, type Sent } from './input';
import type { Troubles } from './troubles';

/** One call as it arrived. */
export type Asked = {
  method: string;
  /** Whole, with "/api/1.0". */
  path: string;
  query: Record<string, string>;
  body: Sent;
  /** With names in lower case. */
  headers: Record<string, string>;
};

/** A preview that runs all day must not fill the memory. */
const KEPT_REQUESTS = 2000;

/**
 * Needs the slash on both sides: "/site/a.png" matches, "/sitemap" does not.
 */
const OWN_ADDRESS = /^\/(storage|site)\//;

/** All handlers by method and whole path. */
export const tableOf = (areas: Handlers[]) =>
  new Map(
    areas
      .flatMap((area) => Object.entries(area))
      .map(([operation, handler]) => [operation.replace(/\/.*/, wholePath), handler]),
  );

export function createApi(table: Map<string, Handler>, world: World, troubles: Troubles) {
  const requests: Asked[] = [];
  const missing = new Set<string>();

  function respondTo({ method, path, query, body, headers }: Asked) {
    const handler = table.get(`${method} ${path}`);
    if (!handler) {
      missing.add(`${method} ${path}`);
      refuse(`没有这个接口：${path}`, 404);
    }
    // A valid token wins even where none is needed. `refuse` throws, so `me` is a member whenever
    // the next line runs.
    const me =
      memberOfToken(world, headers.authorization?.replace(/^Bearer /, '')) ??
      (handler.needsNoToken
        ? findMember(world, accounts.anonymous.id)
        : refuse('登录已失效，请重新登录', 401));
    // The body is spread last, so `?id=1` with a body of `{ id: 2 }` reads as 2.
    return handler({ input: readInput({ ...query, ...body }), me, world });
  }

  async function respond(req: HonoRequest, asked: Asked) {
    try {
      // The server's way of saying nothing is the empty list.
      const data = (await respondTo(asked)) ?? [];
      if (data instanceof Response) return data;
      // The fields of a `WithMore` come last and may therefore replace `code` or `message` too.
      return jsonFor(req, { code: 200, message: '', ...(data instanceof WithMore ? data.fields : { data }) });
    } catch (error) {
      // Only a `Refusal` becomes an envelope; an error of any other kind goes on to Hono.
      if (!(error instanceof Refusal)) throw error;
      return jsonFor(req, { code: error.code, message: error.message, data: null });
    }
  }

  const routes = new Hono().all('/api/*', async ({ req }) => {
    const asked = await readRequest(req);
    // `push` returns the new length, so call 2001 drops the oldest one.
    if (requests.push(asked) > KEPT_REQUESTS) requests.shift();
    return troubles.answer(asked.method, asked.path, () => respond(req, asked));
  });

  return { routes, requests, missing };
}

async function readRequest(req: HonoRequest): Promise<Asked> {
  // A body that is missing or malformed counts as an empty record.
  const body: unknown = req.method === 'GET' ? {} : await req.json().catch(() => ({}));
  return {
    method: req.method,
    path: req.path,
    query: req.query(),
    body: isRecord(body) ? body : {},
    headers: req.header(),
  };
}

/** A JSON response in which our own files and pages lie at the origin that the caller used. */
export function jsonFor(req: HonoRequest, value: unknown) {
  const { origin } = new URL(req.url);
  const textOf = (whole: unknown): string =>
    JSON.stringify(whole, (_, item: unknown) => {
      // The inner text goes back as a string, which the outer `JSON.stringify` escapes once more.
      // Its addresses must be made whole here, as the replacer does not look inside that string.
      if (item instanceof JsonText) return textOf(item.value);
      return typeof item === 'string' && OWN_ADDRESS.test(item) ? origin + item : item;
    });
  return new Response(textOf(value), { headers: { 'content-type': 'application/json' } });
}
