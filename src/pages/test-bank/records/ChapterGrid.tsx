/*
 * Puts the test grid into the page's scroll area with a fixed `margin` and `interval`, which
 * callers therefore cannot pass.
 */
import type { ComponentProps } from 'react';

import { PageScroll } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { px } from '@/platform/size';

import { TestGridView } from '../grid/TestGridView';

/** The grid as the whole body of a page. */
export function ChapterGrid(grid: Omit<ComponentProps<typeof TestGridView>, 'margin' | 'interval'>) {
  // Added to the bottom padding so that the last row can scroll clear of the inset.
  const { bottom } = useSafeArea();
  return (
    <PageScroll contentContainerStyle={{ paddingTop: px(8), paddingBottom: bottom + px(8) }}>
      <TestGridView {...grid} margin={20.5} interval={38.5} />
    </PageScroll>
  );
}
