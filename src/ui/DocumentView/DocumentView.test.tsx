/*
 * Fires the frame's `loadChange` by hand to check that the loading text appears on 'started' and
 * goes again however the load finishes, by success or by failure.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { show } from '@testing/app';

import { DocumentView } from '.';

test.each(['ended', 'failed'])('the overlay shows from the start of a load until it has %s', async (end) => {
  await show(<DocumentView address="/cache/guide.pdf" />);
  const frame = screen.getByTestId('web-frame');
  fireEvent(frame, 'loadChange', 'started');
  expect(screen.getByText('文档加载中...')).toBeOnTheScreen();
  fireEvent(frame, 'loadChange', end);
  expect(screen.queryByText('文档加载中...')).not.toBeOnTheScreen();
});
