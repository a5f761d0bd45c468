/*
 * Draws a progress ring as two SVG circles of the same geometry: a full track and, over it, an arc
 * cut to length by a dash. The chosen look gives size and colours, and everything else is derived
 * from that size. The children are centred over the drawing, which is laid out absolutely and so
 * takes no room from them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { color } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';

const THICKNESS = 4;

const looks = {
  onWhite: { size: 74, track: color.tealTint, arc: color.teal },
  onColour: { size: 64, track: 'rgba(255,255,255,0.25)', arc: color.white },
};

interface RingProps {
  /**
   * From 0 to 100. Above 100 the ring is simply full; at 0 or below no arc is drawn, as round caps
   * could leave a dot even on an empty dash.
   */
  percent: number;
  look?: keyof typeof looks;
  /** Stands in the middle. */
  children: ReactNode;
}

/** Filled clockwise from the top. */
export function Ring({ percent, look = 'onWhite', children }: RingProps) {
  const { size, track, arc } = looks[look];
  const middle = size / 2;
  // A stroke straddles its path, so the radius gives up half the thickness to stay inside the view
  // box: for size 74 it is 37 - 2 = 35, and the stroke's outer edge lies at 37.
  const circle = { cx: middle, cy: middle, r: middle - THICKNESS / 2, strokeWidth: THICKNESS, fill: 'none' };
  // The circumference turns a percentage into a dash: with radius 35 it is about 220, so 25
  // percent draws 55. The gap is a whole circumference, so no second dash appears.
  const length = 2 * Math.PI * circle.r;

  return (
    <View style={[styles.ring, { width: px(size), height: px(size) }]}>
      <Svg width="100%" height="100%" viewBox={`0 0 ${size} ${size}`} style={styles.drawing}>
        <Circle {...circle} stroke={track} />
        {percent > 0 && (
          <Circle
            {...circle}
            stroke={arc}
            strokeLinecap="round"
            strokeDasharray={[(length * Math.min(percent, 100)) / 100, length]}
          />
        )}
      </Svg>
      {children}
    </View>
  );
}

/**
 * SVG starts a circle at three o'clock; the quarter turn back moves the start to the top. Only the
 * drawing turns, not the children.
 */
const styles = createStyles({
  ring: { alignItems: 'center', justifyContent: 'center' },
  drawing: { ...StyleSheet.absoluteFill, transform: [{ rotate: '-90deg' }] },
});
