import type { Id } from '@/base/fields';
import type { HttpRequest, Method, Payload } from '@/platform/http';

import { sendAsked, sendChange } from './changes';
import { request } from './request';
import type { ApiResponse } from './response';

export type { Id };

type Scalar = Id | boolean | null | undefined;
export type Value = Scalar | readonly (Scalar | object)[];

/**
 * The argument that fills a server key: "postId" must be named by every caller, be it with `undefined`, "replyId?"
 * may be left out, and `['page', 1]` says what is sent when it is missing, empty, 0 or false.
 */
type Source = string | readonly [field: string, otherwise: Value];
type Keys = Readonly<Record<string, Source>>;
type Needed<S> = S extends `${string}?` ? never : S extends string ? S : never;
type Optional<S> = S extends `${infer Field}?` | readonly [infer Field extends string, unknown]
  ? Field
  : never;
type Arguments<K extends Keys> = { [S in K[keyof K] as Needed<S>]: Value } & {
  [S in K[keyof K] as Optional<S>]?: Value;
};

/** The arguments of an operation that builds its payload itself: first those that every caller must name. */
export type Given<Field extends string, Left extends string = never> = { [F in Field]: Value } & {
  [F in Left]?: Value;
};

interface DefineOperation {
  /** Sends nothing. */
  (path: string): () => Promise<ApiResponse>;
  /** Builds its payload itself. */
  <Args extends unknown[]>(
    path: string,
    build: (...args: Args) => Payload,
  ): (...args: Args) => Promise<ApiResponse>;
  /** Sends `keys` in their order, then `constants`. */
  <const K extends Keys>(
    path: string,
    keys: K,
    constants?: Payload,
  ): (
    ...args: object extends Arguments<K> ? [args?: Arguments<K>] : [args: Arguments<K>]
  ) => Promise<ApiResponse>;
}

function fill(keys: Keys, args: Payload = {}) {
  const payload: Record<string, unknown> = {};
  for (const [key, source] of Object.entries(keys)) {
    payload[key] = typeof source === 'string' ? args[source.replace('?', '')] : args[source[0]] || source[1];
  }
  return payload;
}

const operationOf =
  (send: (sent: HttpRequest) => Promise<ApiResponse>, method?: Method): DefineOperation =>
  (url: string, keys?: Keys | ((args?: Payload) => Payload), constants?: Payload) =>
  (args?: Payload) => {
    const data = typeof keys === 'function' ? keys(args) : keys && { ...fill(keys, args), ...constants };
    return send({ url, method, data });
  };

// Only asks, counts or prepares: quiet when it fails, unless the page says something.
export const get = operationOf(request);
export const post = operationOf(request, 'POST');

/** Does what a tap has asked for, and tells the member when it fails. No page shows it, or each hears of it by an event. */
export const act = operationOf(sendAsked, 'POST');

// Change what pages show. They tell a failure too, and after a success each page asks anew when it shows again.
export const change = operationOf(sendChange, 'POST');
export const remove = operationOf(sendChange, 'DELETE');
/** Changes one post or member and nothing around it: a comment, a collection, a follow. */
export const changeOne = operationOf((sent) => sendChange(sent, false), 'POST');

/** For keys that are not sent at all when they are empty. */
export const unlessEmpty = (payload: Payload): Payload =>
  Object.fromEntries(Object.entries(payload).filter(([, value]) => value));

/** The digits at the front: "07" is 7. */
export const wholeNumber = (value: Value) => Number.parseInt(String(value), 10);
