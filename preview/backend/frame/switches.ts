import type { World } from '../world/world';
import { defineState } from './state';

const labels = new Map<string, string>();

const switchedOn = defineState(() => new Set<string>());

/** A state of the server that the panel or a test turns on by its name. Gives the test for "is it on?". */
export function defineSwitch(name: string, label: string) {
  if (labels.has(name)) throw new Error(`The switch "${name}" is defined twice`);
  labels.set(name, label);
  return (world: World) => switchedOn(world).has(name);
}

export type Switches = ReturnType<typeof createSwitches>;

export function createSwitches(world: World) {
  const on = switchedOn(world);
  return {
    has: (name: string) => labels.has(name),

    list: () => [...labels].map(([name, label]) => ({ name, label, on: on.has(name) })),

    set(name: string, isOn = true) {
      if (!labels.has(name)) throw new Error(`There is no switch "${name}"`);
      if (isOn) on.add(name);
      else on.delete(name);
    },
  };
}
