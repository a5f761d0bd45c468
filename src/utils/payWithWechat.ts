import { defineEvent, type Undo } from '@/platform/events';
import { anyOf, host, hostEvents, onceHostEvent, type Waiting } from '@/platform/host';

type PaymentOutcome = 'paid' | 'cancelled' | 'failed';

let abandonEarlier: Undo | undefined;

/**
 * Hands the server's order to WeChat Pay. The host's events name no order, so only the newest payment hears
 * them: an earlier one resolves with `undefined`, as does one that is abandoned.
 */
export function payWithWechat(order: unknown): Waiting<PaymentOutcome> {
  abandonEarlier?.();
  const rejected = defineEvent('wechatPayRejected');
  const outcomes = anyOf({
    paid: hostEvents.EventWechatPaySuccess,
    cancelled: hostEvents.EventWechatPayCancel,
    failed: hostEvents.EventWechatPayFail,
    rejected,
  });
  const waiting = onceHostEvent(outcomes, () => host.wechatPay(order).catch(() => rejected.tell()));
  abandonEarlier = waiting.abandon;
  const outcome = waiting.then((reply) => (reply?.kind === 'rejected' ? 'failed' : reply?.kind));
  return Object.assign(outcome, { abandon: waiting.abandon });
}
