import { type CSSProperties, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { Animated } from 'react-native';

import { motion } from '@/base/tokens';

import { easeTo } from '../motion';
import { followDrags } from './drags.web';
import type { TrackHandle, TrackProps } from './Track.types';

/** The part of a slot that a finger or mouse must drag to turn the page. */
const TURNS_AT = 0.12;

type Listeners = Pick<TrackProps, 'onDragStart' | 'onMove' | 'onRest'>;

/** Shifts the slots itself. A snapping scroll would add the browser's fling and its own choice of slot. */
function drive(slots: HTMLElement, vertical: boolean, initialSlot: number, listeners: Listeners) {
  const glide = new Animated.Value(initialSlot);
  /** Where the track rests, or will. */
  let slot = initialSlot;
  let position = initialSlot;
  let caughtAt = initialSlot;

  const inRange = (place: number) => Math.max(0, Math.min(slots.childElementCount - 1, place));
  const inSlots = (distance: number) => distance / (vertical ? slots.offsetHeight : slots.offsetWidth);
  const draw = () => {
    slots.style.transform = `translate${vertical ? 'Y' : 'X'}(${-100 * position}%)`;
  };

  function goTo(target: number, animated: boolean) {
    slot = inRange(target);
    if (!animated) return glide.setValue(slot);
    easeTo(glide, slot, motion.sheet).start(({ finished }) => {
      if (finished) listeners.onRest(slot);
    });
  }

  /** A glide that is caught has turned its page, and a loop may then move the track to that page's twin. */
  function catchTrack() {
    const ahead = position - slot;
    glide.stopAnimation();
    if (ahead !== 0) listeners.onRest(slot);
    listeners.onDragStart();
    caughtAt = slot + ahead;
  }

  glide.addListener(({ value }) => {
    position = value;
    draw();
    listeners.onMove(position);
  });
  const stopFollowing = followDrags(slots, vertical, {
    onStart: catchTrack,
    onMove: (distance) => glide.setValue(inRange(caughtAt - inSlots(distance))),
    onEnd: (distance) =>
      goTo(Math.abs(inSlots(distance)) > TURNS_AT ? slot - Math.sign(distance) : slot, true),
    onWheel(step) {
      catchTrack();
      goTo(slot + step, true);
    },
  });
  draw();

  function stop() {
    stopFollowing();
    glide.stopAnimation();
  }
  return { goTo, stop };
}

/** A column, if it is `vertical`: for the `PagingList`. */
export function Track({
  ref,
  initialSlot,
  vertical = false,
  children,
  onDragStart,
  onMove,
  onRest,
}: TrackProps & { vertical?: boolean }) {
  const slots = useRef<HTMLDivElement>(null);
  const driver = useRef<TrackHandle>(undefined);
  useImperativeHandle(ref, () => ({ goTo: (slot, animated) => driver.current?.goTo(slot, animated) }));

  const firstSlot = useEffectEvent(() => initialSlot);
  const tellDragStart = useEffectEvent(onDragStart);
  const tellMove = useEffectEvent(onMove);
  const tellRest = useEffectEvent(onRest);
  useLayoutEffect(() => {
    if (!slots.current) return undefined;
    const started = drive(slots.current, vertical, firstSlot(), {
      onDragStart: () => tellDragStart(),
      onMove: (position) => tellMove(position),
      onRest: (slot) => tellRest(slot),
    });
    driver.current = started;
    return started.stop;
  }, [vertical]);

  return (
    <div style={frame}>
      <div ref={slots} style={vertical ? column : row}>
        {children.map((child) => (
          <div key={child.key} style={slotStyle}>
            {child}
          </div>
        ))}
      </div>
    </div>
  );
}

// Clipped, not hidden: a focus inside a hidden overflow would scroll it.
const frame: CSSProperties = { position: 'absolute', inset: 0, overflow: 'clip' };
const row: CSSProperties = { position: 'absolute', inset: 0, display: 'flex', willChange: 'transform' };
const column: CSSProperties = { ...row, flexDirection: 'column' };
const slotStyle: CSSProperties = {
  flex: '0 0 100%',
  display: 'flex',
  flexDirection: 'column',
  overflow: 'hidden',
};
