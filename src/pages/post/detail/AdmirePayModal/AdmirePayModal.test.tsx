import { act, fireEvent, screen } from '@testing-library/react-native';
import { NativeModules, Text } from 'react-native';

import { notice } from '@/platform/dialogs';
import { Api } from '@/services/api';
import { BUSY_MESSAGE } from '@preview/backend/frame/troubles';
import { postIds } from '@preview/backend/seed/ids';
import { backend, settle, show, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { tapAndWait } from '@testing/steps';

import { useRewardSheet } from '../useRewardSheet';

const onPaid = jest.fn();

function Rewarded() {
  const [reward, rewardSheet] = useRewardSheet({ id: String(postIds.bare) }, { onPaid });
  return (
    <>
      <Text onPress={reward}>赞赏</Text>
      {rewardSheet}
    </>
  );
}

const orders = () => requestsTo('/reward/pay');

async function showSheet() {
  onPaid.mockClear();
  hostStandIn.set({ payment: 'silence' });
  await signIn();
  await show(<Rewarded />);
  fireEvent.press(screen.getByText('赞赏'));
  await settle();
}

async function pay() {
  fireEvent.press(screen.getByText('发红包'));
  await settle();
}

async function hostSays(event: Parameters<typeof hostStandIn.emit>[0]) {
  act(() => hostStandIn.emit(event));
  await settle();
}

afterEach(async () => {
  // Or the next test's reader would be asked about an order of which nothing was heard.
  await hostSays('EventWechatPayCancel');
  jest.useRealTimers();
});

test('a double tap orders the chosen amount once, and the order goes to the host', async () => {
  await showSheet();
  expect(screen.getByRole('radio', { name: '2元' })).toBeChecked();
  fireEvent.press(screen.getByText('8.8元'));
  fireEvent.press(screen.getByText('发红包'));
  expect(notice.get()).toMatchObject({ text: '准备支付', mask: true });
  await pay();

  expect(orders().map(({ body }) => body)).toEqual([{ id: '3', post_id: String(postIds.bare), type: '' }]);
  expect(hostStandIn.callsOf('wechatPay')).toEqual([[expect.objectContaining({ total_fee: 880 })]]);
  expect(notice.get()).toMatchObject({ text: '支付中', mask: true });
});

test.each([
  ['EventWechatPaySuccess', { kind: 'success', text: '支付成功', mask: false }],
  ['EventWechatPayCancel', undefined],
  ['EventWechatPayFail', { kind: 'text', text: '支付失败', mask: false }],
] as const)('%s ends the attempt, and its payment counts once', async (event, shown) => {
  await showSheet();
  await pay();
  await hostSays(event);
  expect(notice.get()).toEqual(shown);
  await hostSays('EventWechatPaySuccess');
  expect(onPaid).toHaveBeenCalledTimes(1);
});

test('a host that rejects the call has failed the payment', async () => {
  await showSheet();
  NativeModules.VeskoRN = { wechatPay: () => Promise.reject(new Error('No WeChat')) };
  await pay();
  expect(notice.get()).toMatchObject({ kind: 'text', text: '支付失败' });
});

test.each([
  ['refused', BUSY_MESSAGE],
  ['html', '网络异常，请稍后重试'],
] as const)('an order that is %s is told, and can be tried again', async (kind, words) => {
  await showSheet();
  backend().troubles.set(kind, { path: '/reward/pay', once: true });
  await pay();
  expect(await screen.findByText(words)).toBeVisible();
  await pay();
  expect(hostStandIn.callsOf('wechatPay')).toHaveLength(1);
});

test.each([[null], [{}], [[]], [{ order_id: null }]])(
  'an order that comes as %j is told and not paid, and the next tap orders anew',
  async (order) => {
    await showSheet();
    const data = { code: 200, message: '', data: order };
    jest.spyOn(Api, 'payAdmire').mockResolvedValueOnce({ statusCode: 200, header: {}, data });
    await pay();
    expect(hostStandIn.callsOf('wechatPay')).toEqual([]);
    expect(await screen.findByText('生成订单失败')).toBeVisible();
    await pay();
    expect(hostStandIn.callsOf('wechatPay')).toHaveLength(1);
  },
);

test('an order in another form than a record is handed on as it came', async () => {
  await showSheet();
  const data = { code: 200, message: '', data: 'prepay_id=wx01' };
  jest.spyOn(Api, 'payAdmire').mockResolvedValueOnce({ statusCode: 200, header: {}, data });
  await pay();
  expect(hostStandIn.callsOf('wechatPay')).toEqual([['prepay_id=wx01']]);
});

test('without prices there is nothing to pay, and the member is told why', async () => {
  backend().troubles.set('refused', { path: '/reward/list' });
  await showSheet();
  expect(screen.getByText('您的红包将直接进入作者钱包')).toBeOnTheScreen();
  expect(screen.queryByText('发红包')).toBeNull();
  expect(notice.get()).toMatchObject({ kind: 'text', text: BUSY_MESSAGE });
});

test('a silent host lets go of the screen, and a payment that arrives after the sheet has closed says so', async () => {
  jest.useFakeTimers();
  await showSheet();
  await pay();
  await act(() => jest.advanceTimersByTimeAsync(8000));
  expect(notice.get()).toBeUndefined();

  await tapAndWait('关闭');
  await hostSays('EventWechatPaySuccess');
  expect(notice.get()).toMatchObject({ kind: 'success', text: '支付成功' });
  expect(onPaid).toHaveBeenCalledTimes(1);
});

test('a reward of which WeChat says nothing is not paid again once the server knows of it', async () => {
  jest.useFakeTimers();
  await showSheet();
  await pay();
  await act(() => jest.advanceTimersByTimeAsync(8000));
  const [[order]] = hostStandIn.callsOf('wechatPay') as [[{ notify_url: string }]];
  await fetch(order.notify_url);
  await pay();
  expect(notice.get()).toMatchObject({ kind: 'success', text: '支付成功' });
  expect([onPaid.mock.calls.length, orders().length]).toEqual([1, 1]);
});

test('an order that comes after the sheet has gone is not paid', async () => {
  jest.useFakeTimers();
  await showSheet();
  const answer = backend().troubles.set('silent', { path: '/reward/pay' });
  await pay();
  await tapAndWait('关闭');
  expect(notice.get()).toBeUndefined();
  answer();
  await settle();
  expect(hostStandIn.callsOf('wechatPay')).toEqual([]);
});
