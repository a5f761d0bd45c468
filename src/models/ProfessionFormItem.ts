import { ProfessionOption } from './ProfessionOption';
import { record } from './record';

/** The kinds of `inputType` that the forms know. The server may send others. */
export const ProfessionInputType = {
  text: '1',
  tree: '4',
  search: '12',
  mobile: '13',
  period: '14',
  longText: '15',
  hidden: '16',
} as const;

/** One item of a certification or history form. */
export class ProfessionFormItem extends record((from) => ({
  /** The key under which its answer is held and sent. */
  id: from.text('name'),
  label: from.text('label'),
  inputType: from.text('type'),
  /** What a search item asks: a path or a whole address. */
  api: from.text('api'),
  /** The options of a tree item. */
  list: from.list('data_list', ProfessionOption.parseJson),
  placeholder: from.text('placeholder'),
})) {
  static parseJson = (json: unknown) => new ProfessionFormItem(json);
}
