/*
 * Renders two tabs under a header and feeds them layout heights by hand, to check the room that
 * `useTabScroll` gives a list.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { ScrollView, View } from 'react-native';

import { show } from '@testing/app';

import { CollapsibleTabs, useTabScroll } from '.';

function Rows() {
  const { contentContainerStyle } = useTabScroll();
  return <ScrollView testID="list" contentContainerStyle={contentContainerStyle} />;
}

/**
 * The event climbs to the nearest parent with an `onLayout`, so the test ids need no handler of
 * their own.
 */
const layOut = (testID: string, height: number) =>
  fireEvent(screen.getByTestId(testID), 'layout', { nativeEvent: { layout: { height } } });

test('a list begins under header and bar, and is long enough to hide the header, also on a hidden page', async () => {
  await show(
    <CollapsibleTabs
      count={2}
      index={0}
      onIndexChange={() => {}}
      header={<View testID="header" />}
      pinnedHeight={60}
      renderBar={() => <View testID="bar" />}
      renderPage={() => <Rows />}
    />,
  );
  // Pages are drawn only once the header has a height.
  expect(screen.queryByTestId('list')).toBeNull();

  const room = () => screen.getByTestId('list').props.contentContainerStyle;
  layOut('header', 200);
  layOut('bar', 45);
  layOut('list', 700);
  // 200 + 45 above the rows; 700 + (200 - 60) in all.
  expect(room()).toEqual({ paddingTop: 245, minHeight: 840 });

  for (const view of ['header', 'bar', 'list']) layOut(view, 0);
  expect(room()).toEqual({ paddingTop: 245, minHeight: 840 });
});
