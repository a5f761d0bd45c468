import { isRecord } from '@/base/fields';

export const idOf = (row: unknown) => (isRecord(row) && row.id) || undefined;

export const hasId = (row: unknown) => idOf(row) !== undefined;

/** The ids of those rows that have one. */
export const idsOf = (rows: readonly unknown[]): ReadonlySet<unknown> =>
  new Set(rows.map(idOf).filter(Boolean));

/** Leaves out the rows with one of these ids, and any second row with the same id. Those without an id stay. */
export function without<Row>(rows: readonly Row[], ids: ReadonlySet<unknown>) {
  const seen = new Set(ids);
  return rows.filter((row) => {
    const id = idOf(row);
    if (seen.has(id)) return false;
    if (id) seen.add(id);
    return true;
  });
}

/** The rows in their newest copies. One that has been changed since `before` stays as it is. */
export function renewed<Row>(rows: readonly Row[], items: readonly Row[], before: readonly Row[]) {
  const newest = new Map(items.filter(hasId).map((item) => [idOf(item), item]));
  const unchanged = new Set(before);
  return rows.map((row) => (unchanged.has(row) && newest.get(idOf(row))) || row);
}
