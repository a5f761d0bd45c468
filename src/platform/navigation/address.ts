import { decoded } from '@/base/query';
import { wholeCharacters } from '@/base/wholeCharacters';

/** The app merges its table of pages into this as `rows`, so that a misspelt path or query key does not compile. */
export interface KnownPages {}

type Rows = KnownPages extends { rows: infer Table } ? Table : never;

export type PagePath = keyof Rows;

declare const checked: unique symbol;

/** A path with its query, made by `pageAddress` or let in by `asAddress`. */
export type PageAddress = string & { readonly [checked]: true };

export type Destination = PagePath | PageAddress;

/** The keys that the page's row declares. An address is not checked, and takes any. */
type QueryKey<To extends Destination> = To extends PagePath
  ? Rows[To] extends { query: readonly (infer Key extends string)[] }
    ? Key
    : never
  : string;

/** What an opener passes. */
export type QueryValues<To extends Destination = PageAddress> = {
  readonly [Key in QueryKey<To>]?: string | number | boolean | null | undefined;
};

/** Refuses the `Given` keys that are unknown. TypeScript alone would let them pass in a variable or a spread. */
export type CheckedQuery<To extends Destination, Given extends string> = QueryValues<To> & {
  [Key in Given]?: Key extends QueryKey<To> ? unknown : never;
};

/** What a page reads: decoded texts. */
export type Query<To extends Destination = PageAddress> = { readonly [Key in QueryKey<To>]?: string };

const encode = (text: string) => encodeURIComponent(wholeCharacters(text, '\uFFFD'));

const decode = (text: string) => decoded(text) ?? text;

/** Encodes every value once; a missing one is left empty. */
export function pageAddress<To extends Destination, Given extends string = never>(
  path: To,
  query?: CheckedQuery<To, Given>,
) {
  const pairs = Object.entries(query ?? {}).map(([key, value]) => `${key}=${encode(String(value ?? ''))}`);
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
