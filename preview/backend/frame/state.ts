import type { World } from '../world/world';

/**
 * Data of an area's own, seeded for each backend when it is first asked for:
 * `const rewardsOf = defineState(() => new Map<number, Reward[]>())`, then `rewardsOf(world)`.
 */
export function defineState<T extends object>(seed: (world: World) => T) {
  const states = new WeakMap<World, T>();
  return (world: World) => {
    const state = states.get(world) ?? seed(world);
    states.set(world, state);
    return state;
  };
}

/** The same for each member or record by itself, seeded when its id is first asked for. */
export function defineStateById<T extends object>(seed: (world: World, id: number) => T) {
  const statesOf = defineState(() => new Map<number, T>());
  return (world: World, id: number) => {
    const state = statesOf(world).get(id) ?? seed(world, id);
    statesOf(world).set(id, state);
    return state;
  };
}
