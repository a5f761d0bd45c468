import { type CSSProperties, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';

import { followMouseDrags } from './mouseDrag.web';
import type { TrackHandle, TrackProps } from './Track.types';

/** The track rests when it has stood on a slot for so long: not every browser tells the end of a scroll. */
const REST_MS = 60;
/** The part of a slot that a finger or mouse must drag to turn the page. */
const TURNS_AT = 0.12;

type Listeners = Pick<TrackProps, 'onDragStart' | 'onMove' | 'onRest'>;

/** The browser's own snapping scroll does the swiping; this adds the mouse and tells what happens. */
function drive(element: HTMLElement, vertical: boolean, initialSlot: number, listeners: Listeners) {
  let slot = initialSlot;
  let mover: 'nobody' | 'app' | 'finger' | 'mouse' = 'nobody';
  let touchedAt = initialSlot;
  let restTimer: ReturnType<typeof setTimeout> | undefined;

  const size = () => element.getBoundingClientRect()[vertical ? 'height' : 'width'];
  const position = () => (vertical ? element.scrollTop : element.scrollLeft) / size();
  const isAt = (target: number) => Math.abs(position() - target) * size() < 1.5;
  const scrollTo = (target: number, behavior: ScrollBehavior) =>
    element.scrollTo({ [vertical ? 'top' : 'left']: target * size(), behavior });
  const snap = (on: boolean) => {
    element.style.scrollSnapType = on ? `${vertical ? 'y' : 'x'} mandatory` : 'none';
  };

  function awaitRest() {
    clearTimeout(restTimer);
    restTimer = setTimeout(() => {
      if (mover === 'nobody' || mover === 'mouse') return;
      const nearest = Math.round(position());
      if (size() > 0 && !isAt(mover === 'app' ? slot : nearest)) return;
      if (size() > 0) slot = nearest;
      mover = 'nobody';
      snap(true);
      listeners.onRest(slot);
    }, REST_MS);
  }

  function goTo(target: number, animated: boolean) {
    slot = Math.max(0, Math.min(element.childElementCount - 1, target));
    mover = 'app';
    scrollTo(slot, animated ? 'smooth' : 'instant');
    awaitRest();
  }

  function onScroll() {
    // A hidden page has no size, and forgets how far it was scrolled.
    if (size() === 0) return;
    if (mover === 'nobody' && !isAt(slot)) {
      mover = 'finger';
      listeners.onDragStart();
    }
    listeners.onMove(position());
    awaitRest();
  }

  /** A finger or trackpad may catch the track while the app moves it. */
  function letGo() {
    if (mover === 'app' && !isAt(slot)) mover = 'nobody';
  }

  /** Left to itself, the browser takes back every swipe but a very quick one or one past the middle. */
  function onLift() {
    const now = position();
    if (mover !== 'finger' || Math.abs(now - touchedAt) <= TURNS_AT || isAt(Math.round(now))) return;
    goTo(now > touchedAt ? Math.ceil(now) : Math.floor(now), true);
  }

  const stopFollowingMouse = followMouseDrags(element, vertical, {
    onStart() {
      mover = 'mouse';
      snap(false);
      listeners.onDragStart();
    },
    onMove: (distance) => scrollTo(slot - distance / size(), 'instant'),
    onEnd: (distance) =>
      goTo(Math.abs(distance) > TURNS_AT * size() ? slot - Math.sign(distance) : slot, true),
  });
  const resizing = new ResizeObserver(() => scrollTo(slot, 'instant'));
  resizing.observe(element);
  const listening = new AbortController();
  const options = { signal: listening.signal, passive: true };
  element.addEventListener('scroll', onScroll, options);
  element.addEventListener('touchstart', () => (touchedAt = position()), options);
  element.addEventListener('touchmove', letGo, options);
  element.addEventListener('touchend', onLift, options);
  element.addEventListener('wheel', letGo, options);
  snap(true);
  scrollTo(slot, 'instant');

  function stop() {
    stopFollowingMouse();
    resizing.disconnect();
    listening.abort();
    clearTimeout(restTimer);
  }
  return { goTo, stop };
}

export function Track({ ref, initialSlot, vertical, children, onDragStart, onMove, onRest }: TrackProps) {
  const element = useRef<HTMLDivElement>(null);
  const driver = useRef<TrackHandle>(undefined);
  useImperativeHandle(ref, () => ({ goTo: (slot, animated) => driver.current?.goTo(slot, animated) }));

  const firstSlot = useEffectEvent(() => initialSlot);
  const tellDragStart = useEffectEvent(onDragStart);
  const tellMove = useEffectEvent(onMove);
  const tellRest = useEffectEvent(onRest);
  useLayoutEffect(() => {
    if (!element.current) return undefined;
    const started = drive(element.current, vertical, firstSlot(), {
      onDragStart: () => tellDragStart(),
      onMove: (position) => tellMove(position),
      onRest: (slot) => tellRest(slot),
    });
    driver.current = started;
    return started.stop;
  }, [vertical]);

  return (
    <div ref={element} style={vertical ? column : row}>
      {children.map((child) => (
        <div key={child.key} style={slotStyle}>
          {child}
        </div>
      ))}
    </div>
  );
}

const track: CSSProperties = { position: 'absolute', inset: 0, display: 'flex', scrollbarWidth: 'none' };
const row: CSSProperties = { ...track, overflow: 'auto hidden', overscrollBehaviorX: 'contain' };
const column: CSSProperties = {
  ...track,
  flexDirection: 'column',
  overflow: 'hidden auto',
  overscrollBehaviorY: 'contain',
};
const slotStyle: CSSProperties = {
  flex: '0 0 100%',
  display: 'flex',
  flexDirection: 'column',
  overflow: 'hidden',
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
};
