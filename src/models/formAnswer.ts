import type { Fields } from '@/base/fields';

import { ProfessionFormItem } from './ProfessionFormItem';
import { ProfessionOption } from './ProfessionOption';

/** The answer to a form item: typed, or picked from options or a search. */
export type FormAnswer = string | Pick<ProfessionOption, 'id' | 'name'>;

/** By the `id` of their items. */
export type FormAnswers = Readonly<Record<string, FormAnswer | undefined>>;

export const answerText = (answer: FormAnswer | undefined) =>
  typeof answer === 'object' ? answer.name : (answer ?? '');

export const answerValue = (answer: FormAnswer | undefined) =>
  typeof answer === 'object' ? answer.id : answer;

export const isAnswered = (answer: FormAnswer | undefined) => (answerValue(answer) ?? '') !== '';

/** What a certification and a history entry share: the profession, its form and the member's answers. */
export function readFilledForm(from: Fields) {
  const inputData: FormAnswers = Object.fromEntries(
    from.each('form', (item) => [
      item.text('name'),
      item.maybe('value', ProfessionOption.parseJson) ?? item.text('value'),
    ]),
  );
  return {
    professionId: from.id('role_type'),
    professionName: from.text('role_type_name'),
    formItemList: from.list('form', ProfessionFormItem.parseJson),
    inputData,
  };
}
