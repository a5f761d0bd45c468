import type { Undo } from '../events';
import { observed, useObserved } from '../observed';

/** The keys of pages that must stay open for now, such as one whose form awaits its response. */
const held = observed<readonly string[]>([]);

export const isHeld = (pageKey: string | undefined) => held.get().some((key) => key === pageKey);

export const useIsHeld = (pageKey: string) => useObserved(held).includes(pageKey);

/** Until undone, neither the back key, the swipe nor an arrow closes the page, and none of its sheets closes. */
export function holdPage(pageKey: string): Undo {
  held.set([...held.get(), pageKey]);
  return () => {
    const place = held.get().indexOf(pageKey);
    held.set(held.get().filter((_, index) => index !== place));
  };
}
