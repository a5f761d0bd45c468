import { type ReactNode, useEffect, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';

import { HAS_NATIVE_DRIVER } from '@/platform/motion';
import { createStyles, px } from '@/platform/size';

const WIDTH = 375;
const DRAG_BEGINS_AT = 8;
/** A throw counts as a drag that goes on for so long. */
const THROW_MS = 200;

const SCALE = 0.95;
/** A following card shows by 9, once the edge that it has lost by being smaller is made up for. */
const STEP = 9 + (WIDTH * (1 - SCALE)) / 2;

const springTo = (position: Animated.Value, toValue: number) =>
  Animated.spring(position, {
    toValue,
    friction: 4,
    tension: 40,
    useNativeDriver: HAS_NATIVE_DRIVER,
  }).start();

interface DeckProps<Item> {
  items: readonly Item[];
  front: number;
  /** A swipe asks for a neighbour, which may not exist. */
  onTurn: (index: number) => void;
  renderCard: (item: Item, index: number) => ReactNode;
}

/** Cards one behind the other; the one in front is swiped off to the left. */
export function Deck<Item>({ items, front, onTurn, renderCard }: DeckProps<Item>) {
  const [position] = useState(() => new Animated.Value(front));
  useEffect(() => springTo(position, front), [position, front]);

  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
      Math.abs(dx) > Math.max(DRAG_BEGINS_AT, Math.abs(dy)),
    onPanResponderMove: (_, { dx }) => position.setValue(front - dx / px(WIDTH)),
    onPanResponderTerminate: () => springTo(position, front),
    onPanResponderRelease: (_, { dx, vx }) => {
      const travel = dx + vx * THROW_MS;
      springTo(position, front);
      if (Math.abs(travel) > px(WIDTH) / 3) onTurn(front - Math.sign(travel));
    },
  });

  function placeOf(index: number) {
    const between = (...outputRange: number[]) =>
      position.interpolate({ inputRange: [index - 1, index, index + 1], outputRange, extrapolate: 'clamp' });
    return [{ translateX: between(px(STEP), 0, -px(WIDTH)) }, { scale: between(SCALE, 1, 1) }];
  }

  return (
    <View {...panHandlers} style={styles.deck}>
      {[front + 2, front + 1, front, front - 1].map((index) => {
        const item = items[index];
        return (
          item && (
            <Animated.View
              key={index}
              aria-hidden={index !== front}
              style={[StyleSheet.absoluteFill, { transform: placeOf(index) }]}
            >
              {renderCard(item, index)}
            </Animated.View>
          )
        );
      })}
    </View>
  );
}

const styles = createStyles({
  deck: { height: 140, overflow: 'hidden' },
});
