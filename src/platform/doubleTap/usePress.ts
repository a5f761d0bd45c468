import { createContext, use } from 'react';
import type { GestureResponderEvent } from 'react-native';

import { takePress } from './rule';

type OnPress = (event: GestureResponderEvent) => void;

/** The row of a `List` that a control stands in. The list reuses its views, so a view alone does not tell the rows apart. */
export const RowKey = createContext<unknown>(undefined);

/** Keeps the second half of a double tap from `onPress` if the first half went to another control. */
export function usePress(onPress: OnPress | null | undefined): OnPress | undefined {
  const row = use(RowKey);
  if (!onPress) return undefined;
  return (event) => {
    if (!isByTouch(event) || takePress(event.currentTarget, row)) onPress(event);
  };
}

/**
 * Keys and screen readers press without a touch. A browser counts the taps in `detail`; a phone lists the fingers,
 * and a unit test may press without an event.
 */
function isByTouch(event: GestureResponderEvent | undefined) {
  const { detail, touches }: { detail?: number; touches?: unknown } = event?.nativeEvent ?? {};
  return Boolean(detail ?? touches);
}
