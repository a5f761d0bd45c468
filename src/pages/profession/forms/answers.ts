import { type FormAnswer, type FormAnswers, isAnswered, answerValue } from '@/models/formAnswer';
import type { ProfessionFormItem } from '@/models/ProfessionFormItem';
import { toast } from '@/platform/dialogs';
import { store } from '@/store';
import { professionActions } from '@/store/profession';

export function holdAnswer(formItem: ProfessionFormItem, value: FormAnswer | undefined) {
  store.dispatch(professionActions.inputFormItem({ formItem, value }));
}

/** The answers as the server takes them. When one is missing, the member is told and there are none. */
export function completeAnswers(
  items: readonly ProfessionFormItem[],
  inputData: FormAnswers,
  optionalId?: string,
) {
  if (items.some(({ id }) => id !== optionalId && !isAnswered(inputData[id]))) {
    toast('请补全信息');
    return undefined;
  }
  return Object.fromEntries(items.map(({ id }) => [id, answerValue(inputData[id]) ?? '']));
}
