import { screen } from '@testing-library/react-native';

import { notice } from '@/platform/dialogs';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap, tapAndWait } from '@testing/steps';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

const signIns = () => backend().requests.filter(({ method }) => method === 'POST');

test('signing in opens the next packet, once a day', async () => {
  store.dispatch(walletActions.setDakaMoney(5));
  await showPage('/pages/signin/redPacket');
  await tapAndWait('点击签到');
  expect(screen.getByText('0.36元')).toBeOnTheScreen();
  await tapAndWait('关闭');
  await tap('明天再来');
  expect(screen.getAllByTestId('opened-packet')).toHaveLength(3);
  expect([signIns().length, store.getState().wallet.dakaMoney]).toEqual([1, 0]);
});

test('before it opens, a tap only says so', async () => {
  backend().switches.set('signInClosed');
  await showPage('/pages/signin/redPacket');
  await tap('点击签到');
  expect(notice.get()?.text).toBe('请6点之后再来进行今天的打卡哦~');
  expect(sentTo('/task/user-sign-in')).toHaveLength(1);
});

test('a tap waits for a slow status, and a sign-in whose response was lost shows as done', async () => {
  backend().troubles.set('slow', { path: 'GET /task/user-sign-in', once: true });
  backend().troubles.set('halfway', { path: 'POST /task/user-sign-in', once: true });
  await showPage('/pages/signin/redPacket');
  await tap('点击签到');
  expect(notice.get()?.text).toBe('加载中');
  await pass(3000);
  expect(screen.getByText('明天再来')).toBeVisible();
  expect(signIns()).toHaveLength(1);
});
