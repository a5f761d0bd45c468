/*
 * Drives the poster through its pictures' `onLoad` and `onError` under fake timers, and checks
 * what the two callbacks and the loading overlay do. The tests hold to one contract: a single
 * report for each run, and none after removal. The last test goes through the share sheet instead,
 * to see a failure reach the member.
 */
import { act, screen } from '@testing-library/react-native';
import { View } from 'react-native';

import { captureView } from '@/platform/capture';
import { PlatformImage } from '@/platform/Image';
import { Button } from '@/ui/Button';
import type { AccountKey } from '@preview/accounts';
import { backend, show, signIn } from '@testing/app';
import { pass, tapAndWait } from '@testing/steps';

import { InvitePoster } from '.';
import { useInviteSheet } from './useInviteSheet';

const onPosterSuccess = jest.fn();
const onPosterFail = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

/**
 * The callbacks are shared by the tests, so their calls are cleared before each one.
 */
async function mount(account?: AccountKey) {
  await signIn(account);
  await show(<InvitePoster onPosterSuccess={onPosterSuccess} onPosterFail={onPosterFail} />);
}

const pictures = () => screen.UNSAFE_queryAllByType(PlatformImage);
/**
 * The default is worked out at each call, so it finds the pictures mounted at that moment, the QR
 * code among them once its address is known.
 */
const endPictures = (how: 'onLoad' | 'onError', which = pictures()) =>
  act(() => which.forEach((picture) => picture.props[how]()));

// The QR code is the last picture in the tree. While it is missing, 6000 ms must start nothing;
// after it loads, 4999 ms is one short of the wait.
test.each(['certified', 'nameless'] as const)('the poster of %s is captured once', async (account) => {
  await mount(account);
  endPictures('onLoad', pictures().slice(0, -1));
  await pass(6000);
  endPictures('onLoad');
  await pass(4999);
  expect(screen.getByText('加载中')).toBeVisible();
  expect(captureView).not.toHaveBeenCalled();
  await pass(20_000);
  expect(onPosterSuccess.mock.calls).toEqual([['file:///cache/capture.png']]);
  expect(screen.queryByText('加载中')).toBeNull();
});

// With both pictures failing, `onError` runs twice, yet one report may come out.
test.each([
  ['its configuration', () => backend().troubles.set('refused'), 'onLoad'],
  ['both pictures', () => {}, 'onError'],
  ['the capture', () => jest.mocked(captureView).mockRejectedValueOnce(new Error('no memory')), 'onLoad'],
] as const)('a failure of %s is reported once and ends the overlay', async (_, spoil, how) => {
  spoil();
  await mount();
  endPictures(how);
  await pass(5000);
  expect([onPosterFail.mock.calls.length, onPosterSuccess.mock.calls.length]).toEqual([1, 0]);
  expect(screen.queryByText('加载中')).toBeNull();
});

// Both pictures have loaded, so the timer is already running when the poster is taken away.
test('removed while it waits, it captures nothing and tells nobody', async () => {
  await mount();
  endPictures('onLoad');
  screen.rerender(<View />);
  expect(screen.queryByText('加载中')).toBeNull();
  await pass(5000);
  for (const call of [captureView, onPosterSuccess, onPosterFail]) expect(call).not.toHaveBeenCalled();
});

function Invitation() {
  const [invite, sheet] = useInviteSheet({ description: '', openUrl: '' });
  return (
    <>
      <Button title="邀请" onPress={invite} />
      {sheet}
    </>
  );
}

// The trouble is set after the sheet is open, so that it meets the request the poster makes when
// it is mounted.
test('the share sheet says when its poster cannot be saved', async () => {
  await signIn();
  await show(<Invitation />);
  await tapAndWait('邀请');
  backend().troubles.set('refused');
  await tapAndWait('保存海报');
  expect(screen.getByText('保存失败')).toBeVisible();
});
