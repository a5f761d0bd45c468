import { host, hostEvents, type Waiting } from '@/platform/host';

import { createHostPayments } from './hostPayments';

type PaymentOutcome = 'paid' | 'cancelled' | 'failed';

const pay = createHostPayments({
  paid: hostEvents.EventWechatPaySuccess,
  cancelled: hostEvents.EventWechatPayCancel,
  failed: hostEvents.EventWechatPayFail,
});

/** Hands the server's order to WeChat Pay. Resolves with `undefined` when abandoned, or when a newer payment starts. */
export function payWithWechat(order: unknown): Waiting<PaymentOutcome> {
  const waiting = pay(() => host.wechatPay(order));
  const outcome = waiting.then((reply) => (reply?.kind === 'rejected' ? 'failed' : reply?.kind));
  return Object.assign(outcome, { abandon: waiting.abandon });
}
