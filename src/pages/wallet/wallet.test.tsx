import { act, fireEvent, screen } from '@testing-library/react-native';

import { notice } from '@/platform/dialogs';
import { List } from '@/platform/List';
import { currentPage, open } from '@/platform/navigation';
import { Api } from '@/services/api';
import { accounts, SMS_CODE } from '@preview/accounts';
import { findMember } from '@preview/backend/world/members';
import { walletOf } from '@preview/backend/world/wallets';
import { backend, showPage, signIn } from '@testing/app';
import { goBack, move, pass, sentTo, tap, tapAndWait, type } from '@testing/steps';

const WALLET = '/pages/wallet/index';
const ID_NUMBER = '11010519491231002X';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

const ownWallet = () => walletOf(backend().world, findMember(backend().world, accounts.certified.id));

async function openWithdrawal() {
  await showPage(WALLET);
  await tapAndWait('提现');
  await pass(600);
}

test('the flows end at a short page', async () => {
  await showPage(WALLET);
  for (let reached = 0; reached < 4; reached++) {
    act(() => void screen.UNSAFE_getByType(List).props.onEndReached());
    await pass();
  }
  expect(sentTo('/wallet/list').map(({ page }) => page)).toEqual(['1', '2', '3']);
});

describe('a verified member', () => {
  beforeEach(() => {
    ownWallet().verifiedName = '李思齐';
  });

  test.each([
    ['1.', '1', '请输入正确的金额,最多保留两位小数'],
    ['1.005', '1', '请输入正确的金额,最多保留两位小数'],
    ['1e1', '1', '请输入正确的金额,最多保留两位小数'],
    ['36.51', '1', '输入金额不能超过可提现金额'],
    ['36.5', '', '请输入验证码'],
    ['0', '1', '单次提现不能少于1元'],
  ])('who withdraws %p with the code %p is told %s', async (amount, code, words) => {
    await showPage('/pages/wallet/withdraw');
    await type('提现金额', amount);
    await type('输入验证码', code);
    await tap(screen.getByRole('button', { name: '提现' }));
    expect(notice.get()?.text).toBe(words);
    expect(screen.getByLabelText('提现金额')).toHaveDisplayValue(amount);
  });

  test.each([
    ['12.5', '12.50'],
    ['12.349', '12.34'],
    ['十二', '0.00'],
  ])('reads the amount %p as %s until the balance has come', async (amount, shown) => {
    backend().troubles.set('silent', { path: '/wallet/info' });
    await showPage(`/pages/wallet/withdraw?amount=${amount}`);
    expect(screen.getByText(`可提现  ¥${shown}`)).toBeVisible();
  });

  test('gets all of a balance with three decimals cut, never rounded up', async () => {
    const data = { code: 200, message: '', data: { amount: '12.349' } };
    jest.spyOn(Api, 'walletInfo').mockResolvedValueOnce({ statusCode: 200, header: {}, data });
    await showPage('/pages/wallet/withdraw');
    await tap('全部提现');
    expect(screen.getByLabelText('提现金额')).toHaveDisplayValue('12.34');
  });

  test('is paid once, also by a tap after the acceptance, and leaves when the page is in front again', async () => {
    await openWithdrawal();
    await type('提现金额', '10');
    await tap('获取验证码');
    await type('输入验证码', SMS_CODE);
    const button = screen.getByRole('button', { name: '提现' });
    const release = backend().troubles.set('silent', { path: '/wallet/withdraw' });
    fireEvent.press(button);
    await tap(button);
    act(() => open('/pages/official/index'));
    release();
    await pass(600);
    expect(currentPage().path).toBe('/pages/official/index');
    await tap(button);
    await tapAndWait('返回');
    expect(currentPage().path).toBe(WALLET);
    expect(sentTo('/wallet/withdraw')).toEqual([
      { amount: '10', code: SMS_CODE, phone: accounts.certified.mobile },
    ]);
  });

  test('is asked before leaving a withdrawal that is half filled in', async () => {
    await openWithdrawal();
    await type('提现金额', '3');
    await tapAndWait('返回');
    expect(screen.getByText('尚未提交，是否退出?')).toBeOnTheScreen();
  });

  test('sees what is left after a withdrawal whose response was lost, and cannot repeat it', async () => {
    backend().troubles.set('halfway', { path: '/wallet/withdraw', once: true });
    await openWithdrawal();
    await tap('全部提现');
    await tap('获取验证码');
    await type('输入验证码', SMS_CODE);
    await tap(screen.getByRole('button', { name: '提现' }));
    expect(notice.get()?.text).toBe('网络异常，请稍后重试');
    expect(screen.getByText('可提现  ¥0.00')).toBeVisible();
    await tap(screen.getByRole('button', { name: '提现' }));
    expect(sentTo('/wallet/withdraw')).toHaveLength(1);
    await tapAndWait('返回');
    await tapAndWait('退出');
    // The other one is seeded.
    expect(screen.getAllByText('提现到账')).toHaveLength(2);
  });

  test('who opens a second withdrawal during a slow one is told so, and only the first page closes', async () => {
    async function withdraw() {
      await type('提现金额', '10');
      await tap('获取验证码');
      await type('输入验证码', SMS_CODE);
      await tap(screen.getByRole('button', { name: '提现' }));
    }
    const release = backend().troubles.set('silent', { path: '/wallet/withdraw' });
    await openWithdrawal();
    await withdraw();
    await move(() => open('/pages/wallet/withdraw'));
    await withdraw();
    expect(notice.get()?.text).toBe('上一笔提现正在处理，请稍候');
    await move(release);
    expect(screen.getByLabelText('提现金额')).toHaveDisplayValue('10');
    await goBack();
    await pass(600);
    expect(screen.getByText('26.50 元')).toBeVisible();
    expect(sentTo('/wallet/withdraw')).toHaveLength(1);
  });

  test('keeps the payout account when unbinding is refused', async () => {
    await showPage('/pages/wallet/setAccount');
    backend().troubles.set('refused', { once: true });
    for (const name of ['李思齐', '设置支付宝提现账号']) {
      await tapAndWait('解绑');
      await tapAndWait('解绑');
      expect(screen.getByText(name)).toBeVisible();
    }
  });
});

test.each([
  ['暂不认证', WALLET],
  ['立即认证', '/pages/wallet/certification'],
])('an unverified member who says %s is taken to %s', async (choice, path) => {
  await openWithdrawal();
  await tapAndWait(choice);
  expect(currentPage().path).toBe(path);
});

test('a verification starts again after silence and a refusal, and one that was passed is only sent again', async () => {
  await showPage('/pages/wallet/certification');
  await type('请输入真实姓名', '李思齐');
  await type('请输入身份证号', ID_NUMBER.replace('X', '1'));
  expect(screen.getByRole('button', { name: '认证信息' })).toBeDisabled();
  await type('请输入身份证号', ID_NUMBER);

  hostStandIn.set({ alipayVerifies: false });
  await tapAndWait('认证信息');
  await pass(1000);
  hostStandIn.set({ alipayVerifies: true });
  const answerWith = (code: number) =>
    jest
      .spyOn(Api, 'authNotify')
      .mockResolvedValueOnce({ statusCode: 200, header: {}, data: { code, message: '', data: null } });
  answerWith(400);
  await tapAndWait('认证信息');
  expect(notice.get()?.text).toBe('认证失败');

  backend().troubles.set('html', { path: '/identity-auth/notify', once: true });
  await tapAndWait('认证信息');
  expect(notice.get()?.text).toBe('网络异常，请稍后重试');
  const checks = sentTo('/identity-auth/valid');
  expect(checks).toHaveLength(3);
  // Neither an expired login nor a busy server refuses the check.
  for (const code of [401, 500]) {
    answerWith(code);
    await tapAndWait('认证信息');
    expect(notice.get()?.text).toBe('网络异常，请稍后重试');
  }
  expect(checks[0]).toEqual({ cert_name: '李思齐', cert_no: ID_NUMBER });
  await tapAndWait('认证信息');
  expect(currentPage().path).toBe('/pages/wallet/withdraw');
  expect(sentTo('/identity-auth/valid')).toEqual(checks);
});

test('a token that the server never judges does not keep a member from a new check', async () => {
  await showPage('/pages/wallet/certification');
  await type('请输入真实姓名', '李思齐');
  await type('请输入身份证号', ID_NUMBER);
  backend().troubles.set('refused', { path: '/identity-auth/notify' });
  await tapAndWait('认证信息');
  await pass(10 * 60_000);
  await tapAndWait('认证信息');
  expect(sentTo('/identity-auth/valid')).toHaveLength(2);
  backend().troubles.clear();
  await tapAndWait('认证信息');
  expect(currentPage().path).toBe('/pages/wallet/withdraw');
  expect(sentTo('/identity-auth/notify')).toHaveLength(4);
});
