/*
 * Draws the crop rectangle and turns drags into new edges. The frame is controlled: it comes in
 * through props, and nothing moves until the parent passes back what `onChange` gave it. The
 * rectangle and its corners are all `Handle`s, which differ in the edges they grip. `dragFrame`
 * works out the new edges from the frame at the start, the grip, the movement and the room.
 */
import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewProps } from 'react-native';

import { color } from '@/base/tokens';
import type { PictureSize } from '@/platform/Image';
import { ownsDrags } from '@/platform/ownsDrags';
import { createStyles } from '@/platform/size';

import { boxOf, dragFrame, type Edges, type Grip } from './geometry';

/**
 * With all four edges gripped the frame moves as one; a corner grips two and leaves the opposite
 * two where they are.
 */
const WHOLE: Grip = ['left', 'top', 'right', 'bottom'];

const CORNERS = [
  ['left', 'top'],
  ['right', 'top'],
  ['left', 'bottom'],
  ['right', 'bottom'],
] as const;

/**
 * All four edges are measured from the room's upper left corner, `right` and `bottom` too: from
 * left 20 to right 120 the frame is 100 wide.
 */
interface CropFrameProps {
  frame: Edges;
  room: PictureSize;
  onChange: (frame: Edges) => void;
}

/** A rectangle that is moved by its middle and resized by its corners. What lies outside it is dimmed. */
export function CropFrame(props: CropFrameProps) {
  const { left, top, right, bottom } = props.frame;
  // The shades must not overlap, or the overlap would be darker. The upper and lower ones take the
  // full width, and those at the sides fill just the height between `top` and `bottom`.
  return (
    <>
      <View style={[styles.shade, { bottom: undefined, height: top }]} />
      <View style={[styles.shade, { top: bottom }]} />
      <View style={[styles.shade, boxOf({ left: 0, top, right: left, bottom })]} />
      <View style={[styles.shade, boxOf({ left: right, top, right: props.room.width, bottom })]} />
      <Handle {...props} grip={WHOLE} testID="crop-frame" style={[styles.frame, boxOf(props.frame)]}>
        {CORNERS.map(([side, end]) => (
          <Handle
            {...props}
            key={side + end}
            grip={[side, end]}
            testID={`crop-${end}-${side}`}
            style={[styles.corner, { [side]: 0, [end]: 0 }]}
          >
            <View style={[styles.mark, styles[side], styles[end]]} />
          </Handle>
        ))}
      </Handle>
    </>
  );
}

function Handle({
  grip,
  frame,
  room,
  onChange,
  style,
  ...view
}: CropFrameProps & ViewProps & { grip: Grip }) {
  // A ref, since the start of a drag has to outlast the renders that `onChange` causes and needs
  // none of its own.
  const start = useRef({ frame, x: 0, y: 0 });

  function begin({ nativeEvent }: GestureResponderEvent) {
    start.current = { frame, x: nativeEvent.pageX, y: nativeEvent.pageY };
  }

  // Measured from the start of the drag and not from the last move, so steps don't add up twice: a
  // press at x 100 and moves to 110 and 130 give 10 and 30, each applied to the frame as it was at
  // the press. Page coordinates are used because the view moves along with the finger.
  function follow({ nativeEvent }: GestureResponderEvent) {
    const drag = { x: nativeEvent.pageX - start.current.x, y: nativeEvent.pageY - start.current.y };
    onChange(dragFrame(start.current.frame, grip, drag, room));
  }

  // React Native asks the innermost view first, so a touch on a corner resizes and does not move
  // the frame around it. Refusing termination keeps a parent from taking over a drag midway.
  return (
    <View
      {...view}
      style={[ownsDrags, style]}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={begin}
      onResponderMove={follow}
    />
  );
}

const MARK_WIDTH = 3;

const styles = createStyles({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: color.shade },
  frame: { position: 'absolute', borderWidth: 1, borderColor: color.idle },
  // Inside the frame, which starts at the room's edges.
  corner: { position: 'absolute', width: 44, height: 44 },
  mark: { position: 'absolute', width: 20, height: 20, borderColor: color.teal },
  left: { left: 0, borderLeftWidth: MARK_WIDTH },
  right: { right: 0, borderRightWidth: MARK_WIDTH },
  top: { top: 0, borderTopWidth: MARK_WIDTH },
  bottom: { bottom: 0, borderBottomWidth: MARK_WIDTH },
});
