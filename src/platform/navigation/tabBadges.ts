import { observed } from '../observed';
import type { PagePath } from './address';

export const tabBadges = observed<Readonly<Record<string, string>>>({});

/** An empty text takes the badge away. */
export function setTabBadge(path: PagePath, text: string) {
  if ((tabBadges.get()[path] ?? '') === text) return;
  tabBadges.set({ ...tabBadges.get(), [path]: text });
}
