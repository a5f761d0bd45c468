import type { Animated } from 'react-native';

import { syncDrivenViews } from '@/platform/motion';

/** A browser tells neither the end of a drag nor that of a glide, so a list rests when it has been still so long. */
const REST_MS = 120;

export interface Scrollable {
  scrollToOffset(to: { offset: number; animated: boolean }): void;
}

export type TabLists = ReturnType<typeof createTabLists>;

/** The lists of all tabs with how far each is scrolled. How much of the header is hidden is the same for all. */
export function createTabLists(firstTab: number) {
  const lists = new Map<number, Scrollable>();
  const offsets = new Map<number, number>();
  let current = firstTab;
  let hideable = 0;
  let hidden = 0;
  let restTimer: ReturnType<typeof setTimeout> | undefined;
  let headerRestTimer: typeof restTimer;

  const offsetOf = (tab: number) => offsets.get(tab) ?? 0;

  function jump(tab: number, offset: number) {
    offsets.set(tab, offset);
    lists.get(tab)?.scrollToOffset({ offset, animated: false });
  }

  /**
   * A list that is scrolled less than the header is hidden would show a gap, one scrolled more would unhide none.
   * Lists stop at whole pixels, and the header's height need not be one.
   */
  function align(tab: number) {
    if (Math.abs(Math.min(offsetOf(tab), hideable) - hidden) >= 1) jump(tab, hidden);
  }

  function moveHeader(to: number) {
    if (to === hidden) return;
    hidden = to;
    clearTimeout(headerRestTimer);
    headerRestTimer = setTimeout(syncDrivenViews, REST_MS);
  }

  return {
    alignAll: () => lists.forEach((_, tab) => align(tab)),

    hold(tab: number, list: Scrollable | null) {
      if (list) lists.set(tab, list);
      else lists.delete(tab);
    },

    /** A list that has just been drawn stands at its top, whatever was asked of its forerunner. */
    drawn(tab: number) {
      offsets.delete(tab);
      align(tab);
    },

    follow(tab: number, hideableHeight: number, scrolled: Animated.Value) {
      hideable = hideableHeight;
      hidden = Math.min(hidden, hideable);
      if (tab === current) return;
      clearTimeout(restTimer);
      current = tab;
      align(tab);
      scrolled.setValue(Math.max(hidden, offsetOf(tab)));
    },

    moved(tab: number, offset: number, onRest?: (offset: number) => void) {
      offsets.set(tab, offset);
      if (tab !== current) return;
      moveHeader(Math.max(0, Math.min(offset, hideable)));
      clearTimeout(restTimer);
      if (onRest) restTimer = setTimeout(onRest, REST_MS, offset);
    },

    offset: () => offsetOf(current),
    /** Where the list then stands is for it to tell: it stops at its end. */
    scrollTo: (offset: number) =>
      lists.get(current)?.scrollToOffset({ offset: Math.max(0, offset), animated: false }),

    scrollToTop(only?: number) {
      for (const [tab, list] of lists) {
        if (only === undefined || tab === only) list.scrollToOffset({ offset: 0, animated: true });
      }
    },

    stop() {
      clearTimeout(restTimer);
      clearTimeout(headerRestTimer);
    },
  };
}
