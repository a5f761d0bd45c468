import { type ReactNode, useEffect } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { useBackKey, useHiddenSystemBar, useHide } from '@/platform/navigation';
import { ownsDrags } from '@/platform/ownsDrags';
import { lockLandscape, lockPortrait, SCREEN_TURNS, uprightScreen } from '@/platform/screen';

// Every length in this folder is in plain points, not in the design's units.

const SCREEN = uprightScreen();

const SMALL = { width: SCREEN.width, height: (210 * SCREEN.width) / 375 };
const FULL = { width: SCREEN.height, height: SCREEN.width };

export const boxSize = (isFull: boolean) => (isFull ? FULL : SMALL);

const isTurned = (isFull: boolean) => isFull && !SCREEN_TURNS;

export interface Point {
  x: number;
  y: number;
}

/** Where a touch is, along the box's own axes. */
export const pointOf = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent, isFull: boolean): Point =>
  isTurned(isFull) ? { x: pageY, y: SCREEN.width - pageX } : { x: pageX, y: pageY };

interface VideoBoxProps {
  isFull: boolean;
  /** Called by the back key, and when another page covers the full screen: that would be drawn in landscape. */
  onLeaveFull: () => void;
  children: ReactNode;
}

/** The black box of a lesson: a small window, or the whole screen in landscape. */
export function VideoBox({ isFull, onLeaveFull, children }: VideoBoxProps) {
  useEffect(() => {
    if (!isFull) return undefined;
    lockLandscape();
    return lockPortrait;
  }, [isFull]);

  useHiddenSystemBar(isFull);
  useHide(() => isFull && onLeaveFull());
  useBackKey(onLeaveFull, isFull);

  return (
    <View style={isTurned(isFull) && styles.upright}>
      <View testID="video-box" style={[styles.box, boxSize(isFull), isTurned(isFull) && styles.turned]}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...ownsDrags, overflow: 'hidden', backgroundColor: color.black },
  upright: { width: SCREEN.width, height: SCREEN.height },
  turned: {
    position: 'absolute',
    left: (SCREEN.width - SCREEN.height) / 2,
    top: (SCREEN.height - SCREEN.width) / 2,
    transform: [{ rotate: '90deg' }],
  },
});
