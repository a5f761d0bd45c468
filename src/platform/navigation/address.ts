import { decoded } from '@/base/query';
import { wholeCharacters } from '@/base/wholeCharacters';

/** The app's table of pages merges `path` into this, so that a misspelt path does not compile. */
export interface KnownPages {}

export type PagePath = KnownPages extends { path: infer Path extends string } ? Path : string;

declare const checked: unique symbol;

/** A path with its query, made by `pageAddress` or let in by `asAddress`. */
export type PageAddress = string & { readonly [checked]: true };

export type QueryValues = Readonly<Record<string, string | number | boolean | null | undefined>>;

/** What a page reads: decoded texts. */
export type Query = Readonly<Record<string, string | undefined>>;

const encode = (text: string) => encodeURIComponent(wholeCharacters(text, '\uFFFD'));

const decode = (text: string) => decoded(text) ?? text;

/** Encodes every value once; a missing one is left empty. */
export function pageAddress(path: PagePath | PageAddress, query: QueryValues = {}): PageAddress {
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encode(String(value ?? ''))}`);
  if (pairs.length === 0) return asAddress(path);
  return asAddress(`${path}${path.includes('?') ? '&' : '?'}${pairs.join('&')}`);
}

/** Takes the text of a push, a link or the server as an address. If it names no page, it opens none. */
export const asAddress = (text: string) => (text.startsWith('/') ? text : `/${text}`) as PageAddress;

export function parseAddress(address: string): { path: string; query: Query } {
  // The server appends "?…" to paths that have a query already: the second mark ends the first query.
  const [path = '', search = ''] = asAddress(address).split('?');
  const pairs = search
    .split('&')
    .filter(Boolean)
    .map((pair) => {
      const [key = '', ...value] = pair.split('=');
      return [decode(key), decode(value.join('='))];
    });
  return { path, query: Object.fromEntries(pairs) };
}
