/*
 * Checks the total worked out from a response, and that an answer to the former member's request
 * is discarded. The shared `announced` mock is cleared after signing in, so that only later
 * announcements count.
 */
import { msgCountUpdated } from '@/models/unreadCounts';
import { appObject } from '@/platform/appObject';
import { Api } from '@/services/api';
import { backend, settle, signIn } from '@testing/app';

import { requestMsgCount } from './msgCount';

const announced = jest.fn();
msgCountUpdated.hear(announced);

// The first row gives 10 - 3 + 2 + 1 = 10. The second gives 5 - 3 = 2: numeric strings are read as
// numbers, and a null or absent part adds 0.
test.each([
  [{ unread_count: 10, unread_reward_count: 3, qa: { count: 2 }, circle: { count: 1 } }, '10'],
  [{ unread_count: '5', unread_reward_count: '3', qa: null }, '2'],
])('%j makes a total of %s', async (data, total) => {
  await signIn();
  announced.mockClear();
  jest
    .spyOn(Api, 'systemMessageCount')
    .mockResolvedValueOnce({ statusCode: 200, header: {}, data: { code: 200, message: '', data } });
  await requestMsgCount();
  expect(appObject).toMatchObject({ totalMsgCount: total, redPackMsgCount: 3 });
  expect(announced.mock.calls).toEqual([[total]]);
});

test("the former member's counts are dropped when they come late", async () => {
  await signIn();
  const release = backend().troubles.set('silent', { path: '/config/un-read' });
  const asking = requestMsgCount();
  await settle();
  await signIn('admin');
  announced.mockClear();
  release();
  await asking;
  expect(announced).not.toHaveBeenCalled();
});
