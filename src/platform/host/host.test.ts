/*
 * Drives the host's calls and events against a simulated host and compares what callers receive
 * with what the host was asked. The first tests cover the decoding of answers and payloads, the
 * later ones the limits on handing the phone over and the promises that wait for an event. The
 * record of recent hand-overs belongs to the module and outlives a single test, so cases that
 * repeat a call must mind the clock.
 */
import { NativeModules } from 'react-native';

import { installHostStandIn } from '@preview/host/standIn';

import { anyOf, askHostedScreen, host, hostEvents, onceHostEvent, transfers } from '.';

beforeEach(() => {
  // Several tests replace the native modules or change the host's settings, so each one starts
  // from a new installation.
  installHostStandIn();
});

/**
 * Whatever call is looked up gives the same answer, so one helper does for every row and for both
 * native modules.
 */
const aHostThatAnswers = (answer: unknown) => new Proxy({}, { get: () => async () => answer });

describe('an answer', () => {
  // An unquoted "2.10" has to stay text, since parsing it would give 2.1. A null permission
  // becomes an empty text and then NaN, because 0 would mean that notifications are off.
  test.each<[string, () => Promise<unknown>, unknown, unknown]>([
    ['a version that is also a JSON number', host.getClientVersion, '2.10', '2.10'],
    ['a version as JSON text', host.getClientVersion, '"2.10"', '2.10'],
    ['a channel as a number', host.getClientChannel, 8, '8'],
    ['a permission as text', host.getPushPermission, '0', 0],
    ['a missing permission, which is not "off"', host.getPushPermission, null, NaN],
    ['a flag as text', host.isWechatInstalled, 'false', false],
    ['nothing kept', () => host.getPermanentStoreForKey('token'), null, ''],
    [
      'albums as text',
      host.fetchAlbums,
      '[{"albumId":7,"albumName":"影像"}]',
      [{ albumId: '7', albumName: '影像' }],
    ],
    ['no photos at all', () => host.fetchPhotos('7'), undefined, []],
    ['a chat reply as text', host.getIMUnreadMessageCount, '{"code":"200","data":3}', { code: 200, data: 3 }],
    [
      'a download as text',
      () => transfers.downloadFile('a'),
      '{"tempFilePath":"/b"}',
      { tempFilePath: '/b' },
    ],
  ])('is read: %s', async (_, call, answer, read) => {
    NativeModules.VeskoRN = NativeModules.NetworkEngineManager = aHostThatAnswers(answer);
    expect(await call()).toEqual(read);
  });
});

// A missing login payload becomes an empty record, but for a new version "{}" and null must stay
// apart: the first is heard as a record, the second as undefined.
test.each([
  ['EventRemoteNotification', '{"path":"/pages/a"}', { path: '/pages/a' }],
  ['EventWechatLoginResponse', undefined, {}],
  ['EventWechatOpen', 'path=%2Fa', 'path=%2Fa'],
  ['EventUserChangePhotoAuthorization', '2', 2],
  ['EventNewRNVersionReady', '{}', {}],
  ['EventNewRNVersionReady', null, undefined],
] as const)('%s with %j is heard decoded', (name, payload, heard) => {
  const listener = jest.fn();
  const stop = hostEvents[name].hear(listener);
  hostStandIn.emit(name, payload);
  stop();
  // Sent once more after `stop`, so that the single expected call also proves that the listener is
  // gone.
  hostStandIn.emit(name, payload);
  expect(listener.mock.calls).toEqual([[heard]]);
});

test('an optional call is looked up each time, and does nothing while it is missing', () => {
  const share = () => host.qqShareImage({ scene: 2, imageUrl: '/a.png' });
  expect(host.offers('qqShareImage')).toBe(true);
  share();
  hostStandIn.set({ offersQQ: false });
  expect(host.offers('qqShareImage')).toBe(false);
  share();
  expect(hostStandIn.callsOf('qqShareImage')).toHaveLength(1);
});

test('a failure reaches only a caller that reads the answer', async () => {
  const fail = () => {
    throw new Error('broken');
  };
  // Both throw at once instead of returning a promise; `relaunch` has to swallow that, and
  // `phoneBrand` has to turn it into a rejection.
  NativeModules.VeskoRN = { relaunch: fail, phoneBrand: fail };
  expect(host.relaunch()).toBeUndefined();
  await expect(host.phoneBrand()).rejects.toThrow('broken');
  await expect(host.getClientVersion()).rejects.toThrow('does not offer');
});

test.each([
  ['ios', '7'],
  ['android', { userId: '7' }],
] as const)('the host on %s is given a chat user in its own form', async (system, argument) => {
  hostStandIn.set({ system });
  await host.getIMUserInfo('7');
  expect(hostStandIn.callsOf('getIMUserInfo')).toEqual([[argument]]);
});

describe('the phone is handed over once', () => {
  const card = { title: '', description: '', webpageUrl: '', type: '' };
  let clock = 0;
  beforeEach(() => {
    // Moves on by more than the 1000 ms of a hand-over, since a share noted by the row before
    // would otherwise block this row's first one.
    clock += 10_000;
    jest.spyOn(Date, 'now').mockImplementation(() => clock);
  });
  afterEach(() => jest.restoreAllMocks());

  // The second share is refused while the gap is below 1000 ms, so 999 still gives one call and
  // exactly 1000 gives two.
  test.each([
    [0, 1],
    [999, 1],
    [1000, 2],
  ])('when the same share is asked for again after %i ms: %i time(s)', (gap, times) => {
    host.wechatShareMiniApp(card);
    clock += gap;
    // The title differs, yet this counts as the same share: the hand-over is noted under the
    // call's name and not its options.
    host.wechatShareMiniApp({ ...card, title: '由服务器晚到' });
    expect(hostStandIn.callsOf('wechatShareMiniApp')).toHaveLength(times);
  });

  test('and again at once when the member comes back from there without an answer', () => {
    host.openDocumentPicker();
    hostStandIn.leaveApp();
    // The clock stands still here, so it is the return that forgets the hand-over and lets the
    // picker open again.
    hostStandIn.returnToApp();
    host.openDocumentPicker();
    expect(hostStandIn.callsOf('openDocumentPicker')).toHaveLength(2);
  });

  test('while it is away: a second payment fails no caller, and may start once the first is answered', async () => {
    hostStandIn.set({ payment: 'silence' });
    const paid = onceHostEvent(hostEvents.EventWechatPaySuccess, () => host.wechatPay({ id: 1 }));
    // Refused before it reaches the host, and resolved rather than rejected, because the first
    // payment's answer is the one that counts.
    await expect(host.wechatPay({ id: 2 })).resolves.toBeUndefined();
    // The answer ends the hand-over before its listener runs, which is why payment 3 goes through
    // without any time having passed.
    hostStandIn.emit('EventWechatPaySuccess');
    await paid;
    void host.wechatPay({ id: 3 });
    expect(hostStandIn.callsOf('wechatPay')).toEqual([[{ id: 1 }], [{ id: 3 }]]);
  });
});

describe('onceHostEvent', () => {
  /** How many listeners the host believes that it has. */
  function countListeners() {
    let count = 0;
    // A removal lowers the count by one, whatever number is passed to it.
    NativeModules.VeskoRN = { addListener: () => count++, removeListeners: () => count-- };
    return () => count;
  }

  test('hears an answer that comes within the call, and then stops listening', async () => {
    const listeners = countListeners();
    // Emitted while the call itself is running, so it would be missed if listening began only
    // after the call.
    const answer = () => hostStandIn.emit('EventUserChangePhotoAuthorization', 2);
    expect(await onceHostEvent(hostEvents.EventUserChangePhotoAuthorization, answer)).toBe(2);
    expect(listeners()).toBe(0);
  });

  test('takes the first of several events and lets go of all', async () => {
    const listeners = countListeners();
    const waiting = onceHostEvent(
      anyOf({ paid: hostEvents.EventIAPPaySuccess, failed: hostEvents.EventIAPPayFail }),
    );
    expect(listeners()).toBe(2);
    hostStandIn.emit('EventIAPPaySuccess', { receipt: 'r' });
    hostStandIn.emit('EventIAPPayFail');
    // The promise is already settled by the first event, so neither the late failure nor this
    // changes its result.
    waiting.abandon();
    expect(await waiting).toEqual({ kind: 'paid', payload: { receipt: 'r' } });
    expect(listeners()).toBe(0);
  });

  test('once abandoned, resolves with nothing whatever the host answers', async () => {
    const waiting = onceHostEvent(hostEvents.EventWechatLoginResponse, host.wechatLogin);
    waiting.abandon();
    hostStandIn.emit('EventWechatLoginResponse', { code: 'late' });
    expect(await waiting).toBeUndefined();
  });
});

describe('askHostedScreen', () => {
  const choice = { moduleName: 'SelectModel', event: 'data', page: '', data: { id: 3 } } as const;
  const closed = { moduleName: 'SelectModel', event: 'close' } as const;

  test("resolves with the screen's own first answer", async () => {
    const asked = askHostedScreen('SelectModel', { title: '选择圈子' });
    // Every hosted screen answers through the same event, so a record with another `moduleName`
    // has to be passed over.
    host.transferData({ moduleName: 'CardGuide', event: 'close' });
    host.transferData(choice);
    host.transferData(closed);
    expect(await asked).toEqual(choice);
    expect(hostStandIn.callsOf('showModal')).toEqual([['SelectModel', { title: '选择圈子' }]]);
  });

  test('shows one screen after a double tap, and gives its choice to the tap that showed it', async () => {
    // Same name and same props within 1000 ms, so the second showing is refused and that tap gets
    // a close record, though the host never sent one.
    const asked = [askHostedScreen('SelectModel'), askHostedScreen('SelectModel')];
    host.transferData(choice);
    expect(await Promise.all(asked)).toEqual([choice, closed]);
    expect(hostStandIn.callsOf('showModal')).toHaveLength(1);
  });

  test('shows the screen again after the host has closed it without an answer', async () => {
    const dropped = askHostedScreen('CardGuide');
    hostStandIn.pressBackKey();
    expect(hostStandIn.hostedScreens()).toEqual([]);
    // Puts the second request at least 1000 ms after the first, or it would be taken for a double
    // tap. The real clock can return straight away, as the screen is shown within the call.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000);
    void askHostedScreen('CardGuide');
    clock.mockRestore();
    expect(hostStandIn.hostedScreens()).toEqual(['CardGuide']);
    expect(await dropped).toEqual({ moduleName: 'CardGuide', event: 'close' });
  });
});
