/*
 * Runs `offerStoreUpdate` against a mocked version answer and reads from the host's recorded calls
 * whether the update notice was shown.
 */
import { Api } from '@/services/api';

import { offerStoreUpdate } from './storeVersion';

/**
 * Against the installed 2.0.168, `ios_version` and `a_market_2` are newer and `a_market_1` is
 * equal; channel 9 has no entry.
 */
const data = { ios_version: '2.0.169', a_market_1: '2.0.168', a_market_2: '2.1' };

test.each([
  ['ios', '1', 200, true],
  ['android', '1', 200, false],
  ['android', '2', 200, true],
  ['android', '9', 200, false],
  ['ios', '1', 500, false],
] as const)(
  'on %s, channel %s, code %d offers an update: %p',
  async (system, clientChannel, code, offers) => {
    hostStandIn.set({ system, clientChannel, clientVersion: '2.0.168' });
    jest
      .spyOn(Api, 'getClientVersion')
      .mockResolvedValueOnce({ statusCode: 200, header: {}, data: { code, message: '', data } });
    await offerStoreUpdate();
    expect(hostStandIn.callsOf('showModal')).toEqual(
      offers ? [['NotificationModal', { type: 'update' }]] : [],
    );
  },
);
