import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';

import { TabStrip } from '.';

const titles = ['推荐', '内科', '外科'];
const tab = (name: string) => screen.getByRole('tab', { name });

test('a tap is reported and then turns the views, also on the current tab, and selects nothing by itself', () => {
  const calls: string[] = [];
  render(
    <TabStrip
      titles={titles}
      onChange={(index) => calls.push(`change ${index}`)}
      goToPage={(index) => calls.push(`turn ${index}`)}
    />,
  );
  fireEvent.press(tab('推荐'));
  fireEvent.press(tab('外科'));
  expect(calls).toEqual(['change 0', 'turn 0', 'change 2', 'turn 2']);
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('推荐');
});

test('a scrolling strip brings a far tab into its middle once it has been laid out', () => {
  render(<TabStrip titles={titles} scroll scrollToIndex={2} />);
  const row = screen.UNSAFE_getByType(ScrollView);
  fireEvent(row, 'layout', { nativeEvent: { layout: { width: 300 } } });
  fireEvent(tab('外科'), 'layout', { nativeEvent: { layout: { x: 500, width: 60 } } });
  expect(row.instance.scrollTo).toHaveBeenLastCalledWith({ x: 380 });
});
