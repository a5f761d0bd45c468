import type { Id } from '@/base/fields';
import { motion } from '@/base/tokens';
import { FormPage } from '@/components/FormPage';
import { type ProfessionFormItem, ProfessionInputType } from '@/models/ProfessionFormItem';
import type { ProfessionItem } from '@/models/ProfessionItem';
import { confirm, toast, toastSuccess, withLoading } from '@/platform/dialogs';
import { goBackLater, usePage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';
import { store } from '@/store';
import { Button } from '@/ui/Button';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { completeAnswers, wentThrough } from '../forms/answers';
import { useFormItems } from '../forms/useFormItems';
import { type EntryType, WORK } from './entryType';
import { ProfessionFormItems } from './ProfessionFormItems';

/** A new entry follows the two steps of the certification, which close with it. */
const PAGES_OF_NEW_ENTRY = 3;

const requestForm = (roleId: Id) => Api.experienceForm({ roleId });

interface ExperiencePageProps {
  type: EntryType;
  profession: ProfessionItem | undefined;
}

/** Adds a work or education entry, or edits the one that the query's `experienceId` names. */
export function ExperiencePage({ type, profession }: ExperiencePageProps) {
  const page = usePage();
  const { experienceId } = useQuery<'/pages/profession/add-work' | '/pages/profession/add-edu'>();
  const { items, isLoading, checkLoaded } = useFormItems(requestForm, profession);
  const [alone] = useSubmitOnce((action: () => Promise<void>) => action());

  async function save() {
    if (!profession?.id) return toast('请选择职业');
    if (!checkLoaded()) return;
    const dynamicData = entryAnswers(items);
    if (!dynamicData) return;

    const saving = Api.submitExperience({ experienceId, professionId: profession.id, type, dynamicData });
    if (!wentThrough(await withLoading(attempt(saving), { text: '保存中' }))) return;
    toastSuccess('保存成功');
    await goBackLater(page, motion.toast, experienceId ? 1 : PAGES_OF_NEW_ENTRY);
  }

  async function remove() {
    if (!(await confirm({ title: '确定要删除吗？', content: '删除后无法恢复', destructive: true }))) return;
    if (!wentThrough(await attempt(Api.deleteExperience({ experienceId })))) return;
    toastSuccess('删除成功');
    await goBackLater(page, motion.toast);
  }

  const buttons = (
    <>
      <Button title="保存" busy={isLoading} onPress={() => alone(save)} />
      {!!experienceId && (
        <Tap onPress={() => alone(remove)} style={styles.remove}>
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
function entryAnswers(items: readonly ProfessionFormItem[]) {
  const { inputData, inputBeginDate, inputEndDate } = store.getState().profession;
  const required = items.filter((item) => !isPeriod(item) && item.inputType !== ProfessionInputType.hidden);
  const answers = completeAnswers(required, inputData);
  const period = items.some(isPeriod) && { start_time: inputBeginDate, end_time: inputEndDate };
  return answers && { ...answers, ...period };
}

const styles = createStyles({
  remove: { height: 44, alignItems: 'center', justifyContent: 'center' },
});
