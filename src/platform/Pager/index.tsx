import { type ReactNode, type RefObject, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type Animated, type StyleProp, View, type ViewStyle } from 'react-native';

import { InFrontContext, useTicksInSight } from '../inSight';
import { createStyles } from '../size';
import { Track } from './Track';
import type { TrackHandle } from './Track.types';

interface PagerProps {
  count: number;
  /** The page in view. When it changes, the pager slides there. */
  index: number;
  /** Puts the pager at a new `index` without sliding. */
  jumps?: boolean;
  /** A swipe has come to rest on another page, or autoplay asks for the next. */
  onIndexChange: (index: number) => void;
  /** `isCurrent` is true for one drawing only, also where a loop draws a page twice. */
  renderPage: (index: number, isCurrent: boolean) => ReactNode;
  /**
   * "visited": a page is drawn when it first comes into view and then kept, as tabs want.
   * "near": only the page in view and its neighbours exist, as banners and test questions want.
   * "all": every page exists from the start, for tabs that all load at once.
   */
  keep?: 'visited' | 'near' | 'all';
  /** The first page follows the last. */
  loop?: boolean;
  /** Moves on by itself after so long, except while it is dragged or out of sight. */
  autoplayMs?: number;
  /** Is set to where the pager stands as it moves: 1.5 is half-way between the second page and the third. */
  position?: Animated.Value;
  onDragStart?: () => void;
  /** Without one, the pager fills its parent. */
  style?: StyleProp<ViewStyle>;
}

/** Pages side by side that a swipe turns. */
export function Pager(props: PagerProps) {
  const { count, loop = false, style = styles.fill } = props;
  const loops = loop && count > 1;
  const frameRef = useRef<View>(null);
  // A loop shifts every slot by one, so the track starts anew when a second page arrives.
  return (
    <View ref={frameRef} collapsable={false} style={style}>
      {count > 0 && <Pages key={String(loops)} {...props} loop={loops} frameRef={frameRef} />}
    </View>
  );
}

function Pages({ frameRef, ...props }: PagerProps & { frameRef: RefObject<View | null> }) {
  const { count, onIndexChange, renderPage, keep = 'visited', loop, autoplayMs } = props;
  const { position, onDragStart } = props;
  const isInFront = use(InFrontContext);
  const index = Math.max(0, Math.min(count - 1, props.index));

  // A loop has a copy of the last page before the first, and one of the first after the last.
  const copies = loop ? 1 : 0;
  const pageIn = (slot: number) => (slot - copies + count) % count;

  const track = useRef<TrackHandle>(null);
  const shownPage = useRef(index);
  // Beside the state, because on a busy phone the rest can come before the drag has been drawn.
  const wasDragged = useRef(false);
  const [dragging, setDragging] = useState(false);
  const [nearestPage, setNearestPage] = useState(index);
  const [visited, setVisited] = useState([index]);
  if (keep === 'visited' && !visited.includes(index)) setVisited([...visited, index]);

  // Not every phone reports a move that has no animation.
  if (props.jumps && !dragging && nearestPage !== index) setNearestPage(index);

  // The track tells of moves alone, and the pages may arrive later than `position` was made.
  useEffect(() => position?.setValue(shownPage.current), [position]);

  const slideTo = useEffectEvent((page: number) => {
    if (page === shownPage.current) return;
    const wrapsAround = loop && page === 0 && shownPage.current === count - 1;
    shownPage.current = page;
    track.current?.goTo((wrapsAround ? count : page) + copies, !props.jumps);
  });
  useEffect(() => {
    if (!dragging) slideTo(index);
  }, [index, dragging]);

  const plays = count > 1 && !dragging;
  useTicksInSight(frameRef, plays ? autoplayMs : undefined, () => onIndexChange((index + 1) % count));

  function move(slot: number) {
    position?.setValue(slot - copies);
    setNearestPage(pageIn(Math.round(slot)));
    // Pages that only fly past, after a tap on a distant tab, are not visited.
    if (keep !== 'visited' || !dragging) return;
    const inView = [Math.floor(slot + 0.01), Math.ceil(slot - 0.01)].map(pageIn);
    if (inView.some((page) => !visited.includes(page))) setVisited([...new Set([...visited, ...inView])]);
  }

  function rest(slot: number) {
    const page = pageIn(slot);
    if (slot !== page + copies) track.current?.goTo(page + copies, false);
    if (!wasDragged.current) return;
    wasDragged.current = false;
    shownPage.current = page;
    setDragging(false);
    if (page !== index) onIndexChange(page);
  }

  function isDrawn(page: number) {
    if (keep === 'all') return true;
    if (keep === 'visited') return visited.includes(page);
    const distance = Math.abs(page - nearestPage);
    return page === index || distance <= 1 || (loop && distance === count - 1);
  }

  return (
    <Track
      ref={track}
      initialSlot={index + copies}
      onDragStart={() => {
        wasDragged.current = true;
        setDragging(true);
        onDragStart?.();
      }}
      onMove={move}
      onRest={rest}
    >
      {Array.from({ length: count + 2 * copies }, (_, slot) => {
        const isCurrent = slot === index + copies;
        return (
          <View key={slot} collapsable={false} aria-hidden={!isCurrent} style={styles.fill}>
            <InFrontContext value={isInFront && isCurrent}>
              {isDrawn(pageIn(slot)) && renderPage(pageIn(slot), isCurrent)}
            </InFrontContext>
          </View>
        );
      })}
    </Track>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
});
