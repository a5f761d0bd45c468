/*
 * Checks that the press handler passes on `true` only for an ok reply that accepts at least one of
 * the templates asked for.
 */
import { renderHook } from '@testing-library/react-native';

import { requestSubscribeMessage } from '@/platform/subscribeMessage';

import { usePushRequest } from './usePushRequest';

jest.mock('@/platform/subscribeMessage');

const errMsg = 'requestSubscribeMessage:ok';

test.each([
  [[], { errMsg }, false],
  [['a', 'b'], { errMsg, a: 'reject', b: 'accept' }, true],
  [['a'], { errMsg: 'requestSubscribeMessage:fail', a: 'accept' }, false],
  [['a'], undefined, false],
])('the templates %j answered by %j count as accepted: %p', async (templateIds, answer, accepted) => {
  // The row without an answer makes the request reject, which must reach `act` as `false` and not
  // as an error.
  jest
    .mocked(requestSubscribeMessage)
    .mockImplementation(async () => answer ?? Promise.reject(new Error('No')));
  const { result } = renderHook(() => usePushRequest({ templateIds }));
  expect(await new Promise((resolve) => result.current(resolve)())).toBe(accepted);
});
