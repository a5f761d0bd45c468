import { record } from './record';

/** One of the amounts with which an author can be rewarded. */
export class RewardPriceOption extends record((from) => ({
  id: from.text('id'),
  title: from.text('text'),
  num: from.number('price'),
})) {
  static parseJson = (json: unknown) => new RewardPriceOption(json);
}
