/*
 * Lets the member fill in, save and remove one history entry. The rows write to the store, and
 * this page reads the same slice back to compare it with the state at the start and to build what
 * is sent. Saving and removing are separate sends that end alike: toast, pause, one page back.
 * Leaving with changes raises a question unless one of the two has succeeded.
 */
import { useState } from 'react';

import type { Id } from '@/base/fields';
import { motion } from '@/base/tokens';
import { FormPage } from '@/components/FormPage';
import { type ProfessionFormItem, ProfessionInputType } from '@/models/ProfessionFormItem';
import type { ProfessionItem } from '@/models/ProfessionItem';
import { confirm, toastSuccess } from '@/platform/dialogs';
import { back, useExitQuestion, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { type AppState, useAppSelector } from '@/store';
import { Button } from '@/ui/Button';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { NOT_SENT, SENT_ONCE, type Stay, useSendForm } from '@/utils/forms/useSendForm';

import { completeAnswers } from '../forms/answers';
import { useFormItems } from '../forms/useFormItems';
import { type EntryType, WORK } from './entryType';
import { ProfessionFormItems } from './ProfessionFormItems';

/**
 * The experience form is asked for by the profession's id, sent as `roleId`.
 */
const requestForm = (roleId: Id) => Api.experienceForm({ roleId });

interface ExperiencePageProps {
  type: EntryType;
  profession: ProfessionItem | undefined;
}

/** Adds a work or education entry, or edits the one that the query's `experienceId` names. */
export function ExperiencePage({ type, profession }: ExperiencePageProps) {
  // Without an `experienceId` the page makes a new entry and offers no removal.
  const { experienceId } = useQuery<'/pages/profession/add-work' | '/pages/profession/add-edu'>();
  const { items, isLoading, needItems } = useFormItems(requestForm, profession);
  const given = useAppSelector((state) => state.profession);

  const entered = [profession?.id, given.inputData, given.inputBeginDate, given.inputEndDate];
  // The replacer drops empty values, so a field that was typed in and cleared again equals one
  // never touched: `{ a: '' }` and `{}` both become `{}`, and an empty date becomes `null` in the
  // list, just like a missing one.
  const written = JSON.stringify(entered, (_, value) => value || undefined);
  // `useState` keeps the value of the first render, so this stays the starting point however often
  // the answers change.
  const [atFirst] = useState(written);

  // Makes the `leave` step for both sends, which differ in their words alone.
  const leaveWith = (words: string) => async (stay: Stay) => {
    toastSuccess(words);
    await stay(motion.toast);
    back();
  };

  const [save, , isSaved] = useSendForm({
    // The server does not say which entry it has made of a new one.
    content: experienceId ? entered : SENT_ONCE,
    overlay: '保存中',
    async send() {
      if (!profession?.id) return '请选择职业';
      const needed = await needItems();
      const dynamicData = needed && entryAnswers(needed, given);
      // Covers two cases: the items could not be had, or an answer is missing, of which
      // `completeAnswers` has already told the member.
      if (!dynamicData) return NOT_SENT;
      return Api.submitExperience({ experienceId, professionId: profession.id, type, dynamicData });
    },
    leave: leaveWith('保存成功'),
  });

  const [remove, , isRemoved] = useSendForm({
    content: SENT_ONCE,
    overlay: '',
    send: () => Api.deleteExperience({ experienceId }),
    leave: leaveWith('删除成功'),
  });

  // The two flags matter for the `back()` in `leaveWith`: after a save the answers still differ
  // from the start, and the member would be asked about changes that have been sent.
  useExitQuestion(written !== atFirst && !isSaved && !isRemoved);

  // Nothing is sent unless the member confirms.
  async function offerRemoval() {
    if (await confirm({ title: '确定要删除吗？', content: '删除后无法恢复', destructive: true }))
      await remove();
  }

  const buttons = (
    <>
      <Button title="保存" busy={isLoading} onPress={save} />
      {!!experienceId && (
        <Tap onPress={offerRemoval} style={styles.remove}>
          <Text color="redText">删除这段经历</Text>
        </Tap>
      )}
    </>
  );

  return (
    <FormPage buttons={buttons}>
      <ProfessionFormItems formItemList={items} isShowProfession={type === WORK} />
    </FormPage>
  );
}

const isPeriod = ({ inputType }: ProfessionFormItem) => inputType === ProfessionInputType.period;

/** The period is held apart from the other answers, and may stay empty. */
function entryAnswers(
  items: readonly ProfessionFormItem[],
  { inputData, inputBeginDate, inputEndDate }: AppState['profession'],
) {
  // Hidden items have no row, so they are neither demanded nor sent. The period is not in
  // `inputData` and would be reported as missing if it were left in.
  const required = items.filter((item) => !isPeriod(item) && item.inputType !== ProfessionInputType.hidden);
  const answers = completeAnswers(required, inputData);
  // Without a period item this is `false`, and spreading `false` adds nothing. With one, both keys
  // are sent even when the dates are empty strings.
  const period = items.some(isPeriod) && { start_time: inputBeginDate, end_time: inputEndDate };
  // A missing answer makes the whole result `undefined`, even if a period was chosen.
  return answers && { ...answers, ...period };
}

const styles = createStyles({
  remove: { height: 44, alignItems: 'center', justifyContent: 'center' },
});
