/*
 * Turns raw touches into calls on the player: taps and pans on the picture, and drags of the
 * progress bar's dot. Points are first converted to the box's own axes, so the drag code need not
 * know whether the box is turned. A touch runs from grant through moves to a release, or to a
 * termination, which cancels the drag.
 */
import { type ReactNode, useRef } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { takePress } from '@/platform/doubleTap/rule';
import { preventClick } from '@/platform/preventClick';

import type { Player } from './createPlayer';
import { type Point, pointOf } from './VideoBox';

/** A touch that moves no further is a tap: a finger never lies quite still. */
const TAP_SLOP = 8;

const always = () => true;

const pointIn = (player: Player, event: GestureResponderEvent) => pointOf(event, player.state.get().isFull);

/** Lies over the picture, and tells taps from pans. */
export function PictureTouchArea({ player }: { player: Player }) {
  const { drag } = player;
  // Undefined when takePress refuses the touch; the moves and the release that follow then do
  // nothing.
  const touch = useRef<{ start: Point; isPan: boolean }>(undefined);

  function begin(event: GestureResponderEvent) {
    const takesTouch = takePress(event.currentTarget);
    touch.current = takesTouch ? { start: pointIn(player, event), isPan: false } : undefined;
  }

  function move(event: GestureResponderEvent) {
    if (!touch.current) return;
    const point = pointIn(player, event);
    const { start, isPan } = touch.current;
    if (isPan) drag.movePan(point);
    else if (Math.max(Math.abs(point.x - start.x), Math.abs(point.y - start.y)) > TAP_SLOP) {
      touch.current = { start, isPan: true };
      // The pan starts where the finger left the slop, not where it went down, so those first
      // points do not count as seeking. A touch from (0, 0) to (9, 0) starts its pan at (9, 0).
      drag.startPan(point);
    }
  }

  function release({ nativeEvent }: GestureResponderEvent) {
    // A pan never counts as a tap as well, and a tap passes on the event's own time, by which the
    // player recognises a double tap.
    if (touch.current?.isPan) drag.releasePan();
    else if (touch.current) player.tap(nativeEvent.timestamp);
  }

  return (
    <View
      accessible
      aria-label="视频画面"
      onAccessibilityTap={player.controls.showLockAndCont}
      onStartShouldSetResponder={always}
      onResponderGrant={begin}
      onResponderMove={move}
      onResponderRelease={release}
      onResponderTerminate={drag.cancel}
      onTouchEnd={preventClick}
      style={StyleSheet.absoluteFill}
    />
  );
}

interface DotTouchAreaProps {
  player: Player;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Takes every touch that starts on the bar's dot. */
export function DotTouchArea({ player, style, children }: DotTouchAreaProps) {
  const { drag } = player;
  return (
    <View
      aria-label="播放进度"
      onStartShouldSetResponder={always}
      onResponderGrant={(event) => drag.startDot(pointIn(player, event))}
      onResponderMove={(event) => drag.moveDot(pointIn(player, event))}
      onResponderRelease={drag.releaseDot}
      onResponderTerminate={drag.cancel}
      style={style}
    >
      {children}
    </View>
  );
}
