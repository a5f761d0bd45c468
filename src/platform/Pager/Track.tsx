import { useImperativeHandle, useRef, useState } from 'react';
import PagerView from 'react-native-pager-view';

import { phone } from '../phone';
import { createStyles } from '../size';
import type { TrackProps } from './Track.types';

export function Track({ ref, initialSlot, vertical, children, onDragStart, onMove, onRest }: TrackProps) {
  const view = useRef<PagerView>(null);
  const position = useRef(initialSlot);
  const [initialPage] = useState(initialSlot);

  useImperativeHandle(ref, () => ({
    goTo(slot, animated) {
      position.current = slot;
      if (animated) view.current?.setPage(slot);
      else view.current?.setPageWithoutAnimation(slot);
    },
  }));

  return (
    <PagerView
      ref={view}
      style={styles.track}
      initialPage={initialPage}
      orientation={vertical ? 'vertical' : 'horizontal'}
      onPageScroll={({ nativeEvent }) => {
        position.current = nativeEvent.position + nativeEvent.offset;
        onMove(position.current);
      }}
      // iOS rebuilds the pager when its number of pages changes, and a slide under way then never reports "idle".
      // Android tells the page as soon as the finger lifts, which is too early for a loop's jump.
      onPageSelected={({ nativeEvent }) => {
        if (!phone.isIos) return;
        position.current = nativeEvent.position;
        onRest(nativeEvent.position);
      }}
      onPageScrollStateChanged={({ nativeEvent: { pageScrollState } }) => {
        if (pageScrollState === 'dragging') onDragStart();
        if (pageScrollState === 'idle') onRest(Math.round(position.current));
      }}
    >
      {children}
    </PagerView>
  );
}

const styles = createStyles({
  track: { flex: 1 },
});
