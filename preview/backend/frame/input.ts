export type Sent = Record<string, unknown>;

export type Input = ReturnType<typeof readInput>;

/** The app sends a missing value as the empty text, or in a query as "undefined" or "null". */
const ABSENT: unknown[] = [undefined, null, '', 'undefined', 'null'];

const isPresent = (value: unknown) => !ABSENT.includes(value);

export const isRecord = (value: unknown): value is Sent =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Readers for what the app sent, query and body together. An absent value reads as '', 0 or []. */
export function readInput(sent: Sent) {
  const has = (key: string) => isPresent(sent[key]);

  /** A JSON list, or the items of a query value that are joined by commas. */
  function list(key: string): unknown[] {
    const value = sent[key];
    if (Array.isArray(value)) return value.filter(isPresent);
    return has(key) ? String(value).split(',') : [];
  }

  return {
    sent,
    has,
    list,
    text: (key: string) => (has(key) ? String(sent[key]) : ''),
    number: (key: string) => Number(sent[key]) || 0,
    /** A list of ids, each given bare or as a record with an `id`. */
    ids: (key: string) => list(key).map((item) => Number(isRecord(item) ? item.id : item)),
  };
}
