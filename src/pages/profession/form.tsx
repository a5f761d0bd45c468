/*
 * Shows the items of the chosen profession's form, sends the answers, then fetches the own profile
 * to see whether the certification has arrived there. These are two sends in a chain: the first
 * one's `leave` starts the second, whose own `leave` shows the success toast, waits and moves on.
 * Profession and answers live in the store, where the rows and the picker pages write them. The
 * store's `actionType` decides whether the member goes back or on to a history form.
 */
import { useEffect } from 'react';

import type { Id } from '@/base/fields';
import { FormPage } from '@/components/FormPage';
import { type ProfessionFormItem, ProfessionInputType } from '@/models/ProfessionFormItem';
import { STUDENT_PROFESSION_ID } from '@/models/ProfessionItem';
import { User } from '@/models/User';
import { toastSuccess } from '@/platform/dialogs';
import { back, replaceTwo } from '@/platform/navigation';
import { Api } from '@/services/api';
import { dataOf, succeeded } from '@/services/response';
import { store, useAppSelector } from '@/store';
import { AfterCertification, professionActions } from '@/store/profession';
import { Button } from '@/ui/Button';
import { storeOwnProfile } from '@/utils/account/refreshCurrentUser';
import { NOT_SENT, useSendForm } from '@/utils/forms/useSendForm';

import { completeAnswers, holdAnswer } from './forms/answers';
import { FormItemRow } from './forms/FormItemRow';
import { useFormItems } from './forms/useFormItems';
import { useItemPicker } from './pickers/useItemPicker';

/**
 * How long the page stays after the success toast before it moves on, in milliseconds.
 */
const STAY_MS = 1000;

const requestForm = (professionId: Id) => Api.professionForm({ professionId });

/**
 * An item of this kind gets no row on this page; its answer comes from the current user.
 */
const isMobile = ({ inputType }: ProfessionFormItem) => inputType === ProfessionInputType.mobile;

/** Fetches the own profile. Words, if the certification is not yet in it. */
async function fetchCertified() {
  const response = await Api.userProfile();
  const user = User.parseJson(dataOf(response));
  storeOwnProfile(user);
  // Words replace the response just when the fetch succeeded and the profile has no profession. A
  // failed response is handed on unchanged.
  return succeeded(response) && !user.hasProfession ? '已提交，请等待审核' : response;
}

/** The second step of the certification. */
export default function CertificationFormPage() {
  const profession = useAppSelector((state) => state.profession.profession);
  const answers = useAppSelector((state) => state.profession.inputData);
  const { items, isLoading, needItems } = useFormItems(requestForm, profession);
  const pick = useItemPicker();

  // Runs again when the fetched items take the place of the held ones, so a mobile item that came
  // with the fetch is filled too. Without this, `completeAnswers` could ask for an answer that has
  // no row to give it in.
  useEffect(() => {
    for (const item of items.filter(isMobile)) holdAnswer(item, User.currentUser?.mobile);
  }, [items]);

  const content = [profession?.id, answers];
  // Has to stand before `submit`, which takes `finish` as its `leave`.
  const [finish, finishing] = useSendForm({
    content,
    send: fetchCertified,
    refusalText: '已提交，但没有取到结果，请重试',
    async leave(stay) {
      toastSuccess('认证成功');
      await stay(STAY_MS);
      // `moveOn` compares the id with `===` against a string constant, hence the conversion.
      moveOn(String(profession?.id));
    },
  });

  const [submit, submitting] = useSendForm({
    content,
    async send() {
      if (!profession) return '请选择职业';
      // The rows may still show the items that the opener left in the store, so the answers are
      // checked against what `needItems` gives.
      const needed = await needItems();
      if (!needed) return NOT_SENT;
      // With full account right the item with the id `phone` may stay empty: it passes the check
      // and is sent as an empty string if it has no value.
      const optionalId = User.currentUser?.hasFullAccountRight ? 'phone' : undefined;
      const dynamicData = completeAnswers(needed, answers, optionalId);
      // `completeAnswers` has already told the member what is wrong when it gives nothing, so no
      // further words are returned here.
      return dynamicData ? Api.submitProfession({ professionId: profession.id, dynamicData }) : NOT_SENT;
    },
    leave: finish,
  });

  return (
    <FormPage
      heading="添加具体信息"
      buttons={<Button title="完成（2/2）" busy={isLoading || submitting || finishing} onPress={submit} />}
    >
      {items.map((item) => !isMobile(item) && <FormItemRow key={item.id} item={item} onPick={pick} />)}
    </FormPage>
  );
}

/**
 * Works out which history form follows. `historyOfProfession` depends on the profession: the
 * student id gives `education`, another id gives `work`. The two other history types name their
 * form directly, and with any remaining type there is none.
 */
function historyAskedFor(professionId: string) {
  const { actionType } = store.getState().profession;
  if (actionType === AfterCertification.historyOfProfession) {
    return professionId === STUDENT_PROFESSION_ID ? 'education' : 'work';
  }
  if (actionType === AfterCertification.workHistory) return 'work';
  return actionType === AfterCertification.educationHistory ? 'education' : undefined;
}

/** Back to where the certification began, or on to a history form, which starts with the answers given here. */
function moveOn(professionId: string) {
  const history = historyAskedFor(professionId);
  // Two pages back, since the certification has two steps: choosing the profession and this form.
  if (!history) return back(2);
  // The dates are held apart from the answers, so they are emptied separately. `inputData` is left
  // alone, as the history form is to start with it.
  store.dispatch(professionActions.inputBeginDate(''));
  store.dispatch(professionActions.inputEndDate(''));
  // No `experienceId` goes along, so the history form treats this as a new entry.
  replaceTwo(history === 'work' ? '/pages/profession/add-work' : '/pages/profession/add-edu');
}
