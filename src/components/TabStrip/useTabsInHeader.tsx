import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';

/**
 * The props of a list whose `header` ends in tabs or chips. However few rows the chosen one has, the header can be
 * scrolled away, so the choice moves nothing under the finger.
 */
export function useTabsInHeader(header: ReactNode) {
  const [listHeight, setListHeight] = useState(0);
  const [headerHeight, setHeaderHeight] = useState(0);

  // A hidden page has no size.
  const noteTo =
    (setHeight: (height: number) => void) =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      layout.height > 0 && setHeight(layout.height);

  return {
    header: <View onLayout={noteTo(setHeaderHeight)}>{header}</View>,
    onLayout: noteTo(setListHeight),
    contentContainerStyle: { minHeight: listHeight + headerHeight },
  };
}
