import { act, screen } from '@testing-library/react-native';

import { show } from '@testing/app';

import { ProgressModal } from './ProgressModal';

test.each([
  [undefined, 42, '下载42%'],
  ['上传', NaN, '上传0%'],
])('title %s at %d reads "%s"', async (title, percent, text) => {
  await show(<ProgressModal visible title={title} percent={percent} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('the back key asks the page to hide it, then tells of the dismissal', async () => {
  hostStandIn.set({ system: 'android' });
  const told = jest.fn();
  await show(<ProgressModal visible percent={1} setProgressVisible={told} onDismiss={() => told('gone')} />);
  act(() => hostStandIn.pressBackKey());
  expect(told.mock.calls).toEqual([[false], ['gone']]);
});
