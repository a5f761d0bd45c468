/** Keys and values as they stand in an address: nothing is decoded, and a value ends at a second "=". */
export type RawQuery = Record<string, string | undefined>;

const pairsOf = (query: string) =>
  query.split('&').map((piece) => {
    const [key = '', value] = piece.split('=');
    return [key, value] as const;
  });

/** Reads a query without its leading "?". A piece without "=" is skipped. */
export const queryStr2Json = (query: string): RawQuery =>
  Object.fromEntries(pairsOf(query).filter(([, value]) => value !== undefined));

/** URL-decodes once. `undefined` for a text with a broken escape. */
export function decoded(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return undefined;
  }
}

/** Splits a web address or a page path; a part that is not there is null. The query ends at a "/" too. */
export function parseUrl(address: string) {
  const part = (pattern: RegExp) => pattern.exec(address)?.[1] ?? null;
  const query = part(/\?([^#/ ]*)/);
  return {
    protocol: part(/^(.*):\/\//),
    host: part(/:\/\/([^?#/ ]*)/),
    path: part(/\w(\/[^?# ]*)/),
    query: query === null ? null : (Object.fromEntries(pairsOf(query)) satisfies RawQuery),
    hash: part(/#(\w*)$/),
  };
}
