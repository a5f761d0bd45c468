import { Children, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import PagerView from 'react-native-pager-view';

import { phone } from '../phone';
import { createStyles } from '../size';
import type { TrackProps } from './Track.types';

export function Track({ ref, initialSlot, children, onDragStart, onMove, onRest }: TrackProps) {
  const view = useRef<PagerView>(null);
  const position = useRef(initialSlot);
  const selected = useRef(initialSlot);
  // From the finger's first move until the pager is at rest.
  const isSwiped = useRef(false);
  const [initialPage] = useState(initialSlot);

  useImperativeHandle(ref, () => ({
    goTo(slot, animated) {
      position.current = slot;
      selected.current = slot;
      if (animated) view.current?.setPage(slot);
      else view.current?.setPageWithoutAnimation(slot);
    },
  }));

  function restAtSelected() {
    isSwiped.current = false;
    position.current = selected.current;
    onMove(selected.current);
    onRest(selected.current);
  }

  // iOS rebuilds the pager when its number of pages changes, and a swipe under way then never reports "idle".
  const endSwipe = useEffectEvent(() => {
    if (phone.isIos && isSwiped.current) restAtSelected();
  });
  const slotCount = Children.count(children);
  useEffect(() => endSwipe(), [slotCount]);

  // A page is also selected at the start of a `goTo` and under a finger, both too early for a loop's jump.
  function select(slot: number) {
    if (slot === selected.current) return;
    selected.current = slot;
    if (!phone.isIos || isSwiped.current) return;
    // A rebuilt pager can lose its scroll events; the selection is then all that tells of a swipe.
    onDragStart();
    restAtSelected();
  }

  return (
    <PagerView
      ref={view}
      style={styles.track}
      initialPage={initialPage}
      onPageScroll={({ nativeEvent }) => {
        position.current = nativeEvent.position + nativeEvent.offset;
        onMove(position.current);
      }}
      onPageSelected={({ nativeEvent }) => select(nativeEvent.position)}
      onPageScrollStateChanged={({ nativeEvent: { pageScrollState } }) => {
        if (pageScrollState === 'dragging') {
          isSwiped.current = true;
          onDragStart();
        } else if (pageScrollState === 'idle') {
          isSwiped.current = false;
          selected.current = Math.round(position.current);
          onRest(selected.current);
        }
      }}
    >
      {children}
    </PagerView>
  );
}

const styles = createStyles({
  track: { flex: 1 },
});
