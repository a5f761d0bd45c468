/*
 * Mounts two dark tops that share one count. Closing the viewer takes it from 2 to 1, which
 * changes nothing; closing the page reaches 0 and darkens the bar.
 */
import { render } from '@testing-library/react-native';
import { StatusBar } from 'react-native';

import { useLightStatusBar } from './statusBar';

function DarkTop() {
  useLightStatusBar();
  return null;
}

test('the status bar stays light when the picture viewer closes above a dark page', () => {
  const setBarStyle = jest.spyOn(StatusBar, 'setBarStyle');
  const page = render(<DarkTop />);
  const viewer = render(<DarkTop />);

  viewer.unmount();
  expect(setBarStyle).toHaveBeenLastCalledWith('light-content');
  page.unmount();
  expect(setBarStyle).toHaveBeenLastCalledWith('dark-content');
});
