/*
 * Collects the answers, the dates and the open option levels of one form, beside the picks of the
 * recruitment form. Most setters replace a single field, while the answer and stack actions build
 * a new record or array from the old one, so selectors see a changed reference. `editExperience`
 * loads a saved entry in one step, and both `clear` and an account change take the whole slice
 * back to its start.
 */
import type { Experience } from '@/models/Experience';
import type { FormAnswer, FormAnswers } from '@/models/formAnswer';
import type { ProfessionFormItem } from '@/models/ProfessionFormItem';
import { ProfessionItem } from '@/models/ProfessionItem';
import type { ProfessionOption } from '@/models/ProfessionOption';

import { ACCOUNT_CHANGED, defineSlice } from './slice';

/**
 * Only these two fields are required, so a plain object with an id and a name will do.
 */
type Choice = Pick<ProfessionOption, 'id' | 'name'>;

/** The values of `actionType`. All but the first three lead back to the page that opened the certification. */
export const AfterCertification = {
  historyOfProfession: '0',
  workHistory: '1',
  educationHistory: '2',
  backToPrompt: '3',
  backToQuestion: '4',
  backToProfile: '5',
  backToComposer: 'null',
} as const;

/** The certification or history form being filled in, and the choices of the recruitment form. */
interface ProfessionState {
  profession: ProfessionItem | undefined;
  formItemList: readonly ProfessionFormItem[];
  /**
   * Keyed by form item id. An answer that is taken back stays as a key whose value is undefined.
   */
  inputData: FormAnswers;
  inputBeginDate: string;
  inputEndDate: string;
  /** The item whose answer is being picked. */
  fillingItem: ProfessionFormItem | undefined;
  /** The options of each level of its tree that is open. */
  listStack: readonly (readonly ProfessionOption[])[];
  /** One of `AfterCertification`, as the page that asked for the certification wishes. */
  actionType: string;
  /**
   * Dispatching the setter with undefined takes the pick back: the action then carries no `data`,
   * and the reducer writes undefined here.
   */
  recruitHospital: Choice | undefined;
  recruitItems: readonly ProfessionOption[] | undefined;
  recruitCircle: Choice | undefined;
  recruitJob: Choice | undefined;
}

const PROFESSION_REQUEST_FORM_SUC = 'PROFESSION_REQUEST_MAJOR_FORM_SUC';

const { on, sets, resets, reducer } = defineSlice<ProfessionState>({
  profession: undefined,
  formItemList: [],
  inputData: {},
  inputBeginDate: '',
  inputEndDate: '',
  fillingItem: undefined,
  listStack: [],
  actionType: AfterCertification.historyOfProfession,
  recruitHospital: undefined,
  recruitItems: undefined,
  recruitCircle: undefined,
  recruitJob: undefined,
});
resets(ACCOUNT_CHANGED);

export const professionReducer = reducer;

/**
 * With answers { a: '1', b: '2' }, `inputFormItem` for a with '3' gives { a: '3', b: '2' }.
 * Popping an empty stack leaves it empty. `editExperience` returns five fields only, so
 * `actionType`, `fillingItem`, `listStack` and the recruitment picks keep what they held.
 */
export const professionActions = {
  inputMajor: sets('PROFESSION_INPUT_MAJOR', 'profession'),
  setFormItems: sets(PROFESSION_REQUEST_FORM_SUC, 'formItemList'),
  inputFormItem: on(
    'PROFESSION_INPUT_FORM_ITEM',
    (
      { inputData },
      { formItem, value }: { formItem: ProfessionFormItem; value: FormAnswer | undefined },
    ) => ({
      inputData: { ...inputData, [formItem.id]: value },
    }),
  ),
  setFillingItem: sets('PROFESSION_FILLING_FORM_ITEM', 'fillingItem'),
  pushListStack: on('PROFESSION_PUSH_LIST_STACK', ({ listStack }, level: readonly ProfessionOption[]) => ({
    listStack: [...listStack, level],
  })),
  popListStack: on('PROFESSION_POP_LIST_STACK', ({ listStack }) => ({ listStack: listStack.slice(0, -1) })),
  inputBeginDate: sets('PROFESSION_INPUT_FORM_BEGIN_DATE', 'inputBeginDate'),
  inputEndDate: sets('PROFESSION_INPUT_FORM_END_DATE', 'inputEndDate'),
  inputActionAfterCard: sets('PROFESSION_INPUT_ACTION_AFTER_CARD', 'actionType'),
  editExperience: on('PROFESSION_EDIT_EXPERIENCE', (_, experience: Experience) => ({
    profession: new ProfessionItem().with({ id: experience.professionId, name: experience.professionName }),
    formItemList: experience.formItemList,
    inputData: experience.inputData,
    inputBeginDate: experience.beginTime,
    inputEndDate: experience.endTime,
  })),
  setRecruitHospital: sets('RECRUIT_HOSPITAL', 'recruitHospital'),
  setRecruitItems: sets('RECRUIT_ITEM', 'recruitItems'),
  setRecruitCircle: sets('RECRUIT_CIRCLE', 'recruitCircle'),
  setRecruitJob: sets('RECRUIT_JOB', 'recruitJob'),
  clear: resets('PROFESSION_CLEAR'),
};
