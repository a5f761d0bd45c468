/*
 * Connects a `Pager` to a turner in both directions: the turner's observed place sets the page
 * shown, and a swipe is reported back through `landOn`, so the position is kept in one place.
 */
import { type ReactNode, useLayoutEffect } from 'react';

import { useObserved } from '@/platform/observed';
import { Pager } from '@/platform/Pager';

import type { Turner } from './useTurner';

interface QuestionPagerProps {
  turner: Turner;
  count: number;
  /** Called for the question in view and its two neighbours only. */
  renderSlide: (position: number) => ReactNode;
}

export function QuestionPager({ turner, count, renderSlide }: QuestionPagerProps) {
  const { index, jumps } = useObserved(turner.place);
  // Hands over the count before the screen is painted, and again whenever the count or the turner
  // changes.
  useLayoutEffect(() => turner.setCount(count), [turner, count]);
  return (
    <Pager
      keep="near"
      count={count}
      index={index}
      jumps={jumps}
      onIndexChange={turner.landOn}
      renderPage={renderSlide}
    />
  );
}
