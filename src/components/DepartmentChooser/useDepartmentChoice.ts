import { useState } from 'react';

import { type Department, hasId } from '@/models/Department';

export type Departments = readonly Department[];

const without = (list: Departments, others: Departments) => list.filter(({ id }) => !others.some(hasId(id)));

const unchanged = (saved: Departments) => ({ saved, added: [] as Departments, removed: [] as Departments });

/**
 * Moves departments between the chosen ones and the others; the one moved last comes first in its list.
 * The choice starts from `saved`, and starts again whenever that is another array.
 */
export function useDepartmentChoice(all: Departments, saved: Departments) {
  const [moves, setMoves] = useState(unchanged(saved));
  if (moves.saved !== saved) setMoves(unchanged(saved));

  const { added, removed } = moves;
  const kept = without(saved, removed);
  const chosen = [...added, ...kept];
  return {
    chosen,
    /** The same departments, with the added ones at the end. */
    chosenInOrderOfAdding: [...kept, ...[...added].reverse()],
    others: without([...removed, ...without(all, removed)], chosen),

    add: (department: Department) =>
      setMoves((former) => ({ ...former, added: [department, ...without(former.added, [department])] })),

    remove: (department: Department) =>
      setMoves((former) => ({
        ...former,
        added: without(former.added, [department]),
        removed: [department, ...without(former.removed, [department])],
      })),
  };
}
