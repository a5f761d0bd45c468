import { useState } from 'react';

import { type Department, hasId } from '@/models/Department';

export type Departments = readonly Department[];

const without = (list: Departments, others: Departments) => list.filter(({ id }) => !others.some(hasId(id)));

const NO_MOVES = { added: [] as Departments, removed: [] as Departments };

/**
 * Moves departments between the chosen ones and the others; the one moved last comes first in its list.
 * `saved` may come late or anew: the moves made before stay.
 */
export function useDepartmentChoice(all: Departments, saved: Departments) {
  const [{ added, removed }, setMoves] = useState(NO_MOVES);
  const kept = without(saved, [...added, ...removed]);
  const chosen = [...added, ...kept];
  return {
    chosen,
    isChanged: [...without(chosen, saved), ...without(saved, chosen)].length > 0,
    /** The same departments, with the added ones at the end. */
    chosenInOrderOfAdding: [...kept, ...[...added].reverse()],
    others: without([...removed, ...without(all, removed)], chosen),

    add: (department: Department) =>
      setMoves((former) => ({ ...former, added: [department, ...without(former.added, [department])] })),

    remove: (department: Department) =>
      setMoves((former) => ({
        added: without(former.added, [department]),
        removed: [department, ...without(former.removed, [department])],
      })),
  };
}
