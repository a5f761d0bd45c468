/*
 * Lays out a quiz page on the coloured ground, with the bar and its title picture fixed above
 * cards that scroll. The bar gets no close handler, so its icon goes back.
 */
import type { ReactNode } from 'react';

import { PageScroll } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { ColouredTop } from '@/ui/ColouredTop';

import { QuizBar, TitlePicture } from './QuizBar';

/** A scrolling page of cards under the server's title picture. */
export function QuizFrame({ titleImage, children }: { titleImage: string; children: ReactNode }) {
  const { bottom } = useSafeArea();
  // The bottom inset is added to the padding so that the last card can scroll clear of the
  // screen's edge; px scales the 16 alone.
  return (
    <ColouredTop style={styles.page}>
      <QuizBar>
        <TitlePicture src={titleImage} />
      </QuizBar>
      <PageScroll contentContainerStyle={[styles.content, { paddingBottom: bottom + px(16) }]}>
        {children}
      </PageScroll>
    </ColouredTop>
  );
}

const styles = createStyles({
  page: { flex: 1 },
  content: { alignItems: 'center', gap: 12, paddingTop: 12 },
});
