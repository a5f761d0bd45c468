import { hasId, idOf, idsOf, renewed, without } from './rowIds';

/** Where a list stands: the first row in sight, by its index. */
export interface Place {
  row: number;
  isAtTop: boolean;
}

/** Also the place of rows that no list draws. */
export const AT_TOP: Place = { row: 0, isAtTop: true };

interface Renewal<Row> {
  /** The rows when `items` were asked for. */
  before: readonly Row[];
  /** The newest copies of some of them in the server's order, and new ones. */
  items: readonly Row[];
  place: Place;
  /** All rows were asked for, so that those which `items` lack are gone. */
  isWhole: boolean;
  /** The server has no row behind `items`. Otherwise others may have pushed the last rows on to the next page. */
  hasEnd: boolean;
  /** False for a row that the member has given up. */
  isListed?: (row: Row) => boolean;
}

/** The rows in their newest copies. No row in sight moves, unless one leaves or the member sees new ones come. */
export function inPlace<Row>(rows: readonly Row[], renewal: Renewal<Row>) {
  const { before, items, place, isWhole, hasEnd, isListed = () => true } = renewal;
  if (!items.every(hasId)) return isWhole ? items : rows;
  const found = idsOf(items);
  const isThere = (row: Row) => found.has(idOf(row));
  const gone = before
    .slice(place.row, hasEnd ? undefined : before.findLastIndex(isThere) + 1)
    .filter((row) => !isThere(row) && (isWhole || !isListed(row)));
  return withNew(without(renewed(rows, items, before), idsOf(gone)), items, place.isAtTop);
}

/** Puts new rows in behind the last one and, if the list stands at its top, before those that the server has behind them. */
function withNew<Row>(rows: readonly Row[], items: readonly Row[], isAtTop: boolean) {
  const places = new Map(rows.map((row, index) => [idOf(row), index]));
  const all = [...rows];
  let at = rows.length;
  let takesNew = rows.length === 0 || idsOf(items).has(idOf(rows.at(-1)));
  for (const item of [...items].reverse()) {
    const place = places.get(idOf(item));
    if (place !== undefined) {
      at = Math.min(at, place);
      takesNew = isAtTop;
    } else if (takesNew) {
      all.splice(at, 0, item);
    }
  }
  return all;
}
