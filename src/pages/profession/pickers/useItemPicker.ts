import type { FormAnswer } from '@/models/formAnswer';
import { type ProfessionFormItem, ProfessionInputType } from '@/models/ProfessionFormItem';
import type { ProfessionOption } from '@/models/ProfessionOption';
import { back, open, useOneMove } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';

import { holdAnswer } from '../forms/answers';

export const hasPicker = ({ inputType }: ProfessionFormItem) =>
  inputType === ProfessionInputType.tree || inputType === ProfessionInputType.search;

export function openOptions(level: readonly ProfessionOption[]) {
  store.dispatch(professionActions.pushListStack(level));
  open('/pages/profession/list');
}

function openItemPicker(item: ProfessionFormItem) {
  store.dispatch(professionActions.setFillingItem(item));
  if (item.inputType === ProfessionInputType.tree) openOptions(item.list);
  else open('/pages/profession/search');
}

/** For a form: gives what opens the picker of an item. A second tap would stack a level that has no page. */
export function useItemPicker() {
  const once = useOneMove();
  return (item: ProfessionFormItem) => once(() => openItemPicker(item));
}

/** For a picker: answers the item being filled and closes the picker's pages. */
export function returnWith(answer: FormAnswer, pages: number) {
  const { fillingItem } = store.getState().profession;
  if (fillingItem) holdAnswer(fillingItem, answer);
  back(pages);
}
