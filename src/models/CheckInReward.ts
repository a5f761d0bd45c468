import { record } from './record';

/** The red packet that a check-in post has earned, from the response's `check_in_wallet_info`. */
export class CheckInReward extends record((from) => ({
  /** The post's check type, which the composer adds. */
  circleId: from.text('circleId'),
  /** 0 once it has been shown. */
  amount: from.number('amount'),
  /** The amount as the server wrote it, such as "0.50". */
  amountText: from.text('amount'),
  red_pocket_text: from.text('red_pocket_text'),
})) {
  static parseJson = (json: unknown) => new CheckInReward(json);
}
