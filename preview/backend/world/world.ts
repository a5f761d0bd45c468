import { seedMedia } from '../seed/media';
import { seedMembers } from '../seed/members';
import type { Media } from './media';
import type { Member, Sms } from './members';

/** The data that several areas share. What one area alone needs, it keeps through `defineState`. */
export type World = {
  members: Map<number, Member>;
  media: Map<number, Media>;
  smsCodes: Sms[];
  /** An id that nothing has yet, above all seeded ones. */
  nextId: () => number;
};

const FIRST_FREE_ID = 100_000;

export function createWorld(): World {
  let nextId = FIRST_FREE_ID;
  return {
    members: byId(seedMembers()),
    media: byId(seedMedia()),
    smsCodes: [],
    nextId: () => nextId++,
  };
}

const byId = <T extends { id: number }>(items: T[]) => new Map(items.map((item) => [item.id, item]));
