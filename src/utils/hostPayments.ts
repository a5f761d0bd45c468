import { defineEvent, type Heard, type Undo } from '@/platform/events';
import { anyOf, onceHostEvent } from '@/platform/host';

/** The host may never answer a payment, and an iPhone has no back key: after this long the overlay lets touches pass. */
export const MASKED_MS = 8000;

/**
 * For one way to pay, with the events by which the host answers. These name no order, so only the newest
 * payment hears them: an earlier one resolves with `undefined`. A call that the host rejects ends as "rejected".
 */
export function createHostPayments<Events extends Record<string, Heard<unknown>>>(events: Events) {
  let abandonEarlier: Undo | undefined;

  return function pay(callHost: () => Promise<unknown>) {
    abandonEarlier?.();
    const rejected = defineEvent('paymentRejected');
    const waiting = onceHostEvent(anyOf({ ...events, rejected }), () =>
      callHost().catch(() => rejected.tell()),
    );
    abandonEarlier = waiting.abandon;
    return waiting;
  };
}
