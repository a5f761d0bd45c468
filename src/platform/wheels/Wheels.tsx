/*
 * Draws turning wheels side by side, one for each column, and reports the row on which a wheel is
 * to stop. The chosen rows belong to the caller: `onTurn` goes up, and a new `row` comes back down
 * and rolls the wheel there. A touch is first noted by the row under the finger, then followed by
 * `press` and `move`, and settled in `release`, which tells a tap from a drag.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, type GestureResponderEvent, Text, View } from 'react-native';

import { color, font, motion, radius, space } from '@/base/tokens';

import { createStyles, px } from '../size';
import { nearestRow, type SettledColumn } from './columns';

const ROW_HEIGHT = 44;
/**
 * Rows on either side of the chosen one: 2 above and 2 below make a wheel 5 rows or 220 high.
 */
const ROWS_ABOVE = 2;
const DRAG_BEGINS_AT = 4;
/** A flung wheel goes as far as its speed carries it in this time. */
const COAST_MS = 220;
/** A finger that stood still for so long before it let go has not flung. */
const STANDSTILL_MS = 80;

interface WheelsProps {
  columns: readonly SettledColumn[];
  /** Told as the finger lets go, so that a hurried "确定" gets the row where the wheel is about to stop. */
  onTurn: (place: number, row: number) => void;
}

export function Wheels({ columns, onTurn }: WheelsProps) {
  return (
    <View style={styles.wheels}>
      <View style={styles.band} />
      {columns.map((column, place) => (
        <Wheel key={place} {...column} onTurn={(row) => onTurn(place, row)} />
      ))}
      <View style={[styles.veil, styles.upperVeil]} />
      <View style={[styles.veil, styles.lowerVeil]} />
    </View>
  );
}

/** `position` counts rows: 1.5 has the middle between the second row and the third. */
const rollTo = (position: Animated.Value, row: number) =>
  Animated.timing(position, {
    toValue: row,
    duration: motion.sheet,
    easing: Easing.out(Easing.cubic),
    useNativeDriver: false,
  }).start();

function Wheel({ options, row, onTurn }: SettledColumn & { onTurn: (row: number) => void }) {
  const [position] = useState(() => new Animated.Value(row));
  const drag = useRef({ startY: 0, startRow: 0, y: 0, time: 0, speed: 0 });
  const touchedRow = useRef<number>(undefined);
  useEffect(() => {
    rollTo(position, row);
    return () => position.stopAnimation();
  }, [position, row]);

  // An upward finger leads to later rows: from row 3, with rows 44 high on the screen, 88 up gives
  // 5.
  const positionAt = (y: number) => drag.current.startRow + (drag.current.startY - y) / px(ROW_HEIGHT);

  function turnTo(wanted: number) {
    const target = nearestRow(wanted, options.length);
    // Rolls even to the row that is chosen already: `row` then stays the same, the effect above
    // does not run, and the wheel would be left standing between two rows.
    rollTo(position, target);
    onTurn(target);
  }

  /** A row only notes the touch and leaves it to the wheel, which tells a tap from a drag. */
  function noteTouch(at: number) {
    touchedRow.current = at;
    return false;
  }

  function press({ nativeEvent: { pageY, timestamp } }: GestureResponderEvent) {
    drag.current = { startY: pageY, startRow: row, y: pageY, time: timestamp, speed: 0 };
  }

  function move({ nativeEvent: { pageY, timestamp } }: GestureResponderEvent) {
    const { y, time } = drag.current;
    // Pixels per millisecond, negative upwards. Two events may carry the same timestamp, and the 1
    // keeps the division finite.
    const speed = (pageY - y) / Math.max(1, timestamp - time);
    drag.current = { ...drag.current, y: pageY, time: timestamp, speed };
    // The wheel can be pulled half a row past either end; `release` brings it back, as
    // `nearestRow` keeps to the options.
    position.setValue(Math.max(-0.5, Math.min(options.length - 0.5, positionAt(pageY))));
  }

  function release({ nativeEvent: { timestamp } }: GestureResponderEvent) {
    const { startY, y, time, speed } = drag.current;
    // At -0.5 pixels per millisecond the wheel coasts 110 pixels further up, which is 2.5 rows of
    // 44.
    const coast = timestamp - time < STANDSTILL_MS ? speed * COAST_MS : 0;
    // A touch beside the rows, above the first or below the last, notes none, and a tap there
    // keeps the chosen row.
    turnTo(Math.abs(y - startY) < DRAG_BEGINS_AT ? (touchedRow.current ?? row) : positionAt(y + coast));
    // Otherwise a later tap beside the rows would choose this one again.
    touchedRow.current = undefined;
  }

  return (
    <View
      accessible
      role="slider"
      aria-valuetext={options[row]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        turnTo(row + (nativeEvent.actionName === 'increment' ? 1 : -1))
      }
      style={styles.wheel}
      onStartShouldSetResponder={() => true}
      onResponderGrant={press}
      onResponderMove={move}
      onResponderRelease={release}
      onResponderTerminate={release}
      onResponderTerminationRequest={() => false}
    >
      <Animated.View
        style={[styles.rows, { transform: [{ translateY: Animated.multiply(position, -px(ROW_HEIGHT)) }] }]}
      >
        {options.map((text, at) => (
          <View key={at} style={styles.row} onStartShouldSetResponder={() => noteTouch(at)}>
            <Text numberOfLines={1} style={[styles.text, at === row && styles.chosenText]}>
              {text}
            </Text>
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

/**
 * The padding of two rows puts row 0 in the band at position 0. The veils let touches through to
 * the rows they dim.
 */
const styles = createStyles({
  wheels: { flexDirection: 'row', height: ROW_HEIGHT * (2 * ROWS_ABOVE + 1), marginHorizontal: space.form },
  band: {
    position: 'absolute',
    top: ROW_HEIGHT * ROWS_ABOVE,
    width: '100%',
    height: ROW_HEIGHT,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  veil: {
    position: 'absolute',
    width: '100%',
    height: ROW_HEIGHT,
    backgroundColor: color.white,
    opacity: 0.55,
    pointerEvents: 'none',
  },
  upperVeil: { top: 0 },
  lowerVeil: { bottom: 0 },
  wheel: { flex: 1, overflow: 'hidden' },
  rows: { paddingTop: ROW_HEIGHT * ROWS_ABOVE },
  row: { height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  text: { ...font.title, fontWeight: '400', color: color.meta, userSelect: 'none' },
  chosenText: { fontWeight: '600', color: color.ink },
});
