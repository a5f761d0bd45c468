import type { Call, Handler } from './handlers';
import { defineStateById } from './state';

/** What each member has collected of one kind of record; `seeded` are the ids that everybody starts with. */
export function defineCollection(seeded: number[] = []) {
  const byMember = defineStateById(() => new Set(seeded));
  const idsOf = ({ me, world }: Call) => byMember(world, me.id);

  /** The handler that adds or deletes the id which the call gives under `key`. */
  const handler =
    (change: 'add' | 'delete', key: string): Handler =>
    (call) =>
      void idsOf(call)[change](call.input.number(key));

  return { has: (call: Call, id: number) => idsOf(call).has(id), handler };
}
