import { useState } from 'react';

import { asNumber } from '@/base/fields';
import { User } from '@/models/User';
import { withdrawn } from '@/models/WalletInfo';
import { toast, withLoading } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { back, replace, useIsShown, useOpen, usePage, useQuery } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { attempt, envelope, fieldsOf, succeeded } from '@/services/response';

import { useBalance } from '../balance/useBalance';
import { askToVerify } from './askToVerify';

const AMOUNT = /^\d+(\.\d{1,2})?$/;
const TOO_MUCH_SHOWS_MS = 3000;

/** Cuts, since rounding up would ask for more than there is. */
export const toWholeFen = (amount: string) => amount.replace(/(\.\d{2})\d+$/, '$1');

async function sendWithdrawal(amount: string, code: string) {
  const response = await attempt(Api.wxWithdraw({ code, amount, phone: User.currentUser?.mobile }));
  if (succeeded(response)) withdrawn.tell();
  else if (response) toast(envelope(response).message);
}

/** Not held by the page: a member may leave it during a slow request and open it again. */
let underWay: Promise<void> | undefined;

/** While a withdrawal awaits its response, a further call sends nothing and waits for that one. */
function withdrawOnce(amount: string, code: string) {
  underWay ??= sendWithdrawal(amount, code).finally(() => (underWay = undefined));
  return withLoading(underWay, { text: '提现中...' });
}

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
  const { amount: named = '' } = useQuery<'/pages/wallet/withdraw'>();
  const wallet = useBalance();
  const available = wallet?.amount ?? asNumber(toWholeFen(named)).toFixed(2);

  const [paid] = useState(() => observed(false));
  const isPaid = useObserved(paid);
  useEvent(withdrawn, () => paid.set(true));
  const isShown = useIsShown();
  useWhen(isPaid && isShown, back);

  async function withdraw(amount: string, code: string) {
    if (paid.get()) return;
    if (!AMOUNT.test(amount)) return toast('请输入正确的金额,最多保留两位小数');
    if (Number(amount) > asNumber(available))
      return toast('输入金额不能超过可提现金额', { duration: TOO_MUCH_SHOWS_MS });
    if (!code) return toast('请输入验证码');
    await withdrawOnce(amount, code);
  }

  return { available, withdraw };
}
