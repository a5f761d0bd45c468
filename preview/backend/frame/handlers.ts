import type { Member } from '../world/members';
import type { World } from '../world/world';
import type { Input } from './input';

export type Call = {
  input: Input;
  /** The member whom the token names. */
  me: Member;
  world: World;
};

/**
 * Gives the `data` of the envelope, or a `Response` for what is no JSON. A text in the data that begins with
 * "/storage/" or "/site/" reaches the app as a whole address.
 */
export type Handler = ((call: Call) => unknown) & { needsNoToken?: true };

/** By method and path. A path lies below /api/1.0 unless it begins with /api/ itself. */
export type Handlers = Record<`${'GET' | 'POST' | 'DELETE'} /${string}`, Handler>;

export const wholePath = (path: string) => (path.startsWith('/api/') ? path : `/api/1.0${path}`);

/** Answers also a caller without a valid token, who then counts as the anonymous account. */
export const withoutToken = (handler: Handler): Handler =>
  Object.assign((call: Call) => handler(call), { needsNoToken: true as const });

/** For an operation that takes anything and keeps nothing. */
export const accept: Handler = () => undefined;

/** For `data` that reaches the app as JSON text, with its addresses made whole like all others. */
export class JsonText {
  readonly value: unknown;

  constructor(value: unknown) {
    this.value = value;
  }
}

/** For an operation that puts more into the envelope, beside `data`. */
export class WithMore {
  readonly fields: object;

  constructor(data: unknown, beside: object) {
    this.fields = { data, ...beside };
  }
}

export class Refusal extends Error {
  readonly code: number;

  constructor(message: string, code: number) {
    super(message);
    this.code = code;
  }
}

/** Ends the operation with a `message` for the member. */
export function refuse(message: string, code = 400): never {
  throw new Refusal(message, code);
}
