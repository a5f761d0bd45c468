/*
 * Checks that an empty first reading is tried again on Android but taken as final on an iPhone.
 */
import type * as OnPhone from './clipboard';

const mockRead = jest.fn<Promise<string>, []>();
jest.mock('expo-clipboard', () => ({ getStringAsync: mockRead }));

const { copiedText } = jest.requireActual<typeof OnPhone>('./clipboard');

// An iPhone may ask the member at each reading.
test.each([
  ['android', 'Ab12'],
  ['ios', ''],
] as const)('what %s does not show at once is read as "%s"', async (system, text) => {
  jest.useFakeTimers();
  hostStandIn.set({ system });
  mockRead.mockResolvedValueOnce('').mockResolvedValue('Ab12');
  const read = copiedText();
  // Runs out the 500 ms that Android waits before its second reading.
  await jest.advanceTimersByTimeAsync(500);
  expect(await read).toBe(text);
});
