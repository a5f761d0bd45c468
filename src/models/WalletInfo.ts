import { defineEvent } from '@/platform/events';

import { record } from './record';

/** A withdrawal has ended. Even without a response it may have been paid: a balance on show is out of date. */
export const withdrawn = defineEvent('withdrawn');

/** The member's balance, in yuan. Amounts keep the server's spelling, so that "36.50" shows as such. */
export class WalletInfo extends record((from) => ({
  /** What can be withdrawn. */
  amount: from.text('amount') || '0',
  /** What arrives within a day. */
  delayAmount: from.text('delay_amount') || '0',
  /** All that was ever earned. */
  total: from.text('total_amount') || '0',
  withdraw: from.text('withdraw_message'),
  charge: from.text('charge_message'),
})) {
  static parseJson = (json: unknown) => new WalletInfo(json);
}
