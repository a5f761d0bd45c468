import { asNumber, fields } from '@/base/fields';
import { User } from '@/models/User';
import { withdrawn } from '@/models/WalletInfo';
import { toast } from '@/platform/dialogs';
import { back, replace, usePage, useQuery } from '@/platform/navigation';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { NOT_SENT, SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';
import { useLoaded } from '@/utils/loading/useLoaded';

import { useBalance } from '../balance/useBalance';
import { askToVerify } from './askToVerify';

const AMOUNT = /^\d+(\.\d{1,2})?$/;
const TOO_MUCH_SHOWS_MS = 3000;

/** Cuts, since rounding up would ask for more than there is. */
export const toWholeFen = (amount: string) => amount.replace(/(\.\d{2})\d+$/, '$1');

/** The members of whom a withdrawal awaits its response. A push may lead to a second page above the first. */
const payees = new Set<string | undefined>();

/** Has an unverified member either verify or leave. */
export function useVerificationCheck() {
  const page = usePage();
  const isVerified = useLoaded(Api.bindStatus, (data) => fields(data).flag('bind')).value;
  useWhen(isVerified === false, async () => {
    if (!page.isOnTop()) return;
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

  const [withdraw, , isWithdrawn] = useSendForm({
    content: SENT_ONCE,
    overlay: '提现中...',
    send(amount: string, code: string) {
      if (!AMOUNT.test(amount)) return '请输入正确的金额,最多保留两位小数';
      if (Number(amount) > asNumber(available)) {
        toast('输入金额不能超过可提现金额', { duration: TOO_MUCH_SHOWS_MS });
        return NOT_SENT;
      }
      if (!code) return '请输入验证码';

      const payee = User.currentUser;
      if (payees.has(payee?.id)) return '上一笔提现正在处理，请稍候';
      payees.add(payee?.id);
      return Api.wxWithdraw({ code, amount, phone: payee?.mobile }).finally(() => {
        payees.delete(payee?.id);
        withdrawn.tell();
      });
    },
    leave: () => back(),
  });

  return { available, withdraw, isWithdrawn };
}
