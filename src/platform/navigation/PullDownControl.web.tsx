/*
 * Gives a browser's scroll view a pull-down to refresh. Listeners on the frame turn the path of a
 * finger or mouse into a distance, which moves the spinner down and fades it in. Letting go hands
 * over the last distance, and that decides whether to refresh.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';

import type { PullDownProps } from './PullDownControl';

const ENOUGH = 50;
const FURTHEST = 90;
const SLOP = 8;
const SPINNER = 34;

/** The browser has none of its own. The scroll view comes in as the child. */
export function PullDownControl({
  refreshing,
  onRefresh,
  progressViewOffset = 0,
  style,
  children,
}: PullDownProps) {
  const frame = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  // The listeners are attached once, on mounting; an effect event still sees the present
  // `refreshing` and `onRefresh`.
  const release = useEffectEvent((distance: number) => {
    setPulled(0);
    if (distance >= ENOUGH && !refreshing) onRefresh?.();
  });
  useEffect(() => followPulls(frame.current as unknown as HTMLElement, setPulled, (at) => release(at)), []);

  const distance = refreshing ? ENOUGH : pulled;
  return (
    <View ref={frame} style={[styles.frame, style]}>
      {children}
      {distance > 0 && (
        <ActivityIndicator
          aria-label="刷新"
          color={color.act}
          style={[
            styles.spinner,
            { top: progressViewOffset + distance - SPINNER, opacity: distance / ENOUGH },
          ]}
        />
      )}
    </View>
  );
}

/** Follows a finger, or the mouse of somebody trying the preview, while the scroll view stands at its top. */
function followPulls(
  frame: HTMLElement,
  onPull: (distance: number) => void,
  onRelease: (distance: number) => void,
) {
  const listening = new AbortController();
  let start: { pageX: number; pageY: number } | undefined;
  let distance = 0;

  const pointOf = (event: Event) => (event instanceof MouseEvent ? event : (event as TouchEvent).touches[0]);
  const on = (target: EventTarget, names: string[], listener: (event: Event) => void) =>
    names.forEach((name) =>
      target.addEventListener(name, listener, { signal: listening.signal, passive: true }),
    );

  on(frame, ['touchstart', 'mousedown'], (event) => {
    const point = pointOf(event);
    // The scroll view is the frame's first child. A press while it is scrolled down leaves `start`
    // unset, so the moves that follow are ignored.
    start =
      point && frame.firstElementChild?.scrollTop === 0
        ? { pageX: point.pageX, pageY: point.pageY }
        : undefined;
  });
  on(frame, ['touchmove', 'mousemove'], (event) => {
    const point = pointOf(event);
    if (!start || !point) return;
    const down = point.pageY - start.pageY;
    // Before a pull has begun, a sideways move ends the gesture: 12 across and 5 down gives 12 >
    // max(5, 8). Otherwise the spinner follows at half speed: 108 down gives (108 - 8) / 2 = 50,
    // just enough to refresh, and from 188 on it stays at 90.
    if (distance === 0 && Math.abs(point.pageX - start.pageX) > Math.max(down, SLOP)) start = undefined;
    else onPull((distance = Math.min(FURTHEST, Math.max(0, (down - SLOP) / 2))));
  });
  // On the window, because the mouse may be let go outside the frame.
  on(window, ['touchend', 'touchcancel', 'mouseup'], (event) => {
    if (distance > 0) {
      if (event.type === 'mouseup') swallowClick();
      onRelease(distance);
    }
    start = undefined;
    distance = 0;
  });
  return () => listening.abort();
}

/** Letting go of the mouse would count as a tap on the row under it. */
function swallowClick() {
  // Capturing on the window stops the click before it reaches the row. The timeout of 0 soon
  // removes the listener, so later clicks pass.
  addEventListener('click', (event) => event.stopPropagation(), {
    capture: true,
    signal: AbortSignal.timeout(0),
  });
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  spinner: {
    position: 'absolute',
    alignSelf: 'center',
    width: SPINNER,
    height: SPINNER,
    borderRadius: SPINNER / 2,
    backgroundColor: color.white,
    pointerEvents: 'none',
  },
});
