import { useImperativeHandle, useRef, useState } from 'react';
import PagerView from 'react-native-pager-view';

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
