import { useState } from 'react';

import { ignoreSecondTap } from '@/platform/doubleTap/rule';
import type { Undo } from '@/platform/events';
import { type Page, usePage } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';

/**
 * How long a question takes no tap after a turn. The pager's own report of a rest would come too early: iOS sends it
 * as the slide starts, and elsewhere the slide can end before the second half of a double tap.
 */
const TURN_MS = 400;
const ADVANCE_AFTER_MS = 500;

interface Place {
  index: number;
  /** Whether the pager is put there without sliding. */
  jumps: boolean;
  /** Where it has landed so far. The start counts only once it is returned to. */
  visited: ReadonlySet<number>;
}

export type Turner = ReturnType<typeof createTurner>;

/** The position of a `QuestionPager`, and the object that turns it. That object stays the same for the page's life. */
export function useTurner(start = 0) {
  const page = usePage();
  const [turner] = useState(() => createTurner(page, start));
  return [useObserved(turner.place).index, turner] as const;
}

function createTurner(page: Page, start: number) {
  const place = observed<Place>({ index: start, jumps: false, visited: new Set() });
  let count = 0;
  /** Set while a turn is under way or due. */
  let stopTurn: Undo | undefined;

  const isElsewhere = (index: number) => index >= 0 && index < count && index !== place.get().index;

  function endTurn() {
    stopTurn?.();
    stopTurn = undefined;
  }

  function land(index: number, jumps = false) {
    if (!isElsewhere(index)) return;
    endTurn();
    place.set({ index, jumps, visited: new Set(place.get().visited).add(index) });
  }

  function slideTo(index: number) {
    if (!isElsewhere(index)) return;
    // The button that turned it now turns to yet another question.
    ignoreSecondTap();
    land(index);
    stopTurn = page.later(TURN_MS, endTurn);
  }

  const next = () => slideTo(place.get().index + 1);

  return {
    place,
    setCount(questions: number) {
      count = questions;
    },
    /** After a swipe. */
    landOn: (index: number) => land(index),
    jumpTo: (index: number) => land(index, true),
    slideTo,
    next,
    previous: () => slideTo(place.get().index - 1),
    /** Turns to the next question after a moment, unless the member has left this one by then. */
    nextSoon() {
      endTurn();
      stopTurn = page.later(ADVANCE_AFTER_MS, () => {
        endTurn();
        next();
      });
    },
    /** Whether this question is in view and stays there, so that a tap on it was meant for it and its effect is seen. */
    restsOn: (index: number) => index === place.get().index && !stopTurn,
  };
}
