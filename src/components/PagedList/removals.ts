import { idsOf, without } from './rowIds';

/** The rows that were taken out of a list without the server, whose further pages have moved up for it. */
export function createRemovals<Row>() {
  let ids = new Set<unknown>();
  let movedBy = 0;

  return {
    /** A refresh brings back what was only hidden. */
    forget() {
      ids = new Set();
    },

    /** Leaves out of these rows what has been removed. */
    filter: (rows: readonly Row[]) => without(rows, ids),

    /** The rows have been loaded anew, and may still hold some that were removed. */
    restart(rows: readonly Row[]) {
      movedBy = [...idsOf(rows)].filter((id) => ids.has(id)).length;
    },

    /** `isListed` says whether the server still has a row, which may stay in sight after the member has undone it. */
    follow(before: readonly Row[], next: readonly Row[], isListed: (row: Row) => boolean) {
      const listed = idsOf(next.filter(isListed));
      const undone = without(before.filter(isListed), listed);
      // A row that came without its flag has never been listed, but may be removed.
      for (const id of idsOf([...undone, ...without(before, idsOf(next))])) {
        if (ids.has(id)) continue;
        ids.add(id);
        movedBy++;
      }
      for (const id of listed) if (ids.delete(id)) movedBy--;
    },

    /** How many pages to step back for the rows that follow, which may stand on one that has been loaded already. */
    stepBack(perPage: number) {
      const gone = Math.max(0, movedBy);
      return {
        pages: Math.ceil(gone / perPage),
        done: () => {
          movedBy -= gone;
        },
      };
    },
  };
}
