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
