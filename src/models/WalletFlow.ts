import { record } from './record';

/** Money that came into the wallet or left it. */
export class WalletFlow extends record((from) => ({
  id: from.text('id'),
  message: from.text('message'),
  /** A text to show, with sign and unit. */
  amount: from.text('amount_message'),
  time: from.text('created_at'),
})) {
  static parseJson = (json: unknown) => new WalletFlow(json);
}
