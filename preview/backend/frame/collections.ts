import type { Call, Handler } from './handlers';
import { defineState } from './state';

/** What each member has collected of one kind of record; `seeded` are the ids that everybody starts with. */
export function defineCollection(seeded: number[] = []) {
  const byMember = defineState(() => new Map<number, Set<number>>());

  function idsOf({ me, world }: Call) {
    const ids = byMember(world).get(me.id) ?? new Set(seeded);
    byMember(world).set(me.id, ids);
    return ids;
  }

  /** The handler that adds or deletes the id which the call gives under `key`. */
  const handler =
    (change: 'add' | 'delete', key: string): Handler =>
    (call) =>
      void idsOf(call)[change](call.input.number(key));

  return { has: (call: Call, id: number) => idsOf(call).has(id), handler };
}
