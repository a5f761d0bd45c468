import { useEffect, useState } from 'react';

import { asNumber } from '@/base/fields';
import { User } from '@/models/User';
import { WalletInfo } from '@/models/WalletInfo';
import { toast, withLoading } from '@/platform/dialogs';
import { back, replace, useIsShown, useOpen, usePage, useQuery } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, envelope, fieldsOf, succeeded } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { askToVerify } from './askToVerify';

const AMOUNT = /^\d+(\.\d{1,2})?$/;
const TOO_MUCH_SHOWS_MS = 3000;

/** At opening, has an unverified member either verify or leave. */
export function useVerificationCheck() {
  const page = usePage();
  useOpen(async () => {
    const response = await attempt(Api.bindStatus());
    if (!succeeded(response) || fieldsOf(response).flag('bind') || !page.isOnTop()) return;
    const agrees = await askToVerify();
    if (!page.isOnTop()) return;
    if (agrees) replace('/pages/wallet/certification');
    else back();
  });
}

/** The text of the amount that may be withdrawn, and the withdrawal itself, which leaves the page once accepted. */
export function useWithdrawal() {
  const named = useQuery<'/pages/wallet/withdraw'>().amount;
  const { value: wallet } = useLoaded(Api.walletInfo, WalletInfo.parseJson, { everyShow: true });
  const available = wallet?.amount ?? asNumber(named).toFixed(2);

  const [isPaid, setPaid] = useState(false);
  const isShown = useIsShown();
  useEffect(() => {
    if (isPaid && isShown) back();
  }, [isPaid, isShown]);

  const [withdraw] = useSubmitOnce(async (amount: string, code: string) => {
    if (isPaid) return;
    if (!AMOUNT.test(amount)) return toast('请输入正确的金额,最多保留两位小数');
    if (Number(amount) > asNumber(available))
      return toast('输入金额不能超过可提现金额', { duration: TOO_MUCH_SHOWS_MS });
    if (!code) return toast('请输入验证码');
    const phone = User.currentUser?.mobile;
    const response = await withLoading(Api.wxWithdraw({ code, amount, phone }), { text: '提现中...' });
    if (succeeded(response)) setPaid(true);
    else toast(envelope(response).message);
  });

  return { available, withdraw };
}
