import { useEffect } from 'react';

import type { Id } from '@/base/fields';
import { FormPage } from '@/components/FormPage';
import { Experience } from '@/models/Experience';
import { type ProfessionFormItem, ProfessionInputType } from '@/models/ProfessionFormItem';
import { type ProfessionItem, STUDENT_PROFESSION_ID } from '@/models/ProfessionItem';
import { User } from '@/models/User';
import { toastSuccess } from '@/platform/dialogs';
import { back, open, type Page, usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';
import { store, useAppSelector } from '@/store';
import { AfterCertification, professionActions } from '@/store/profession';
import { Button } from '@/ui/Button';
import { refreshCurrentUser } from '@/utils/account/refreshCurrentUser';

import { completeAnswers, holdAnswer, wentThrough } from './forms/answers';
import { FormItemRow } from './forms/FormItemRow';
import { useFormItems } from './forms/useFormItems';
import { useItemPicker } from './pickers/useItemPicker';

const MOVE_ON_MS = 1000;
const HAND_OVER_MS = 500;

const requestForm = (professionId: Id) => Api.professionForm({ professionId });

const isMobile = ({ inputType }: ProfessionFormItem) => inputType === ProfessionInputType.mobile;

/** The second step of the certification. */
export default function CertificationFormPage() {
  const page = usePage();
  const profession = useAppSelector((state) => state.profession.profession);
  const { items, isLoading, checkLoaded } = useFormItems(requestForm, profession);
  const pick = useItemPicker();

  useEffect(() => {
    for (const item of items.filter(isMobile)) holdAnswer(item, User.currentUser?.mobile);
  }, [items]);

  const [submit, submitting] = useSubmitOnce(async () => {
    // The work page has cleared the choice on its way out.
    if (!profession) return back();
    if (!checkLoaded()) return;

    const { inputData } = store.getState().profession;
    const optionalId = User.currentUser?.hasFullAccountRight ? 'phone' : undefined;
    const dynamicData = completeAnswers(items, inputData, optionalId);
    if (!dynamicData) return;

    const professionId = profession.id;
    if (!wentThrough(await attempt(Api.submitProfession({ professionId, dynamicData })))) return;
    if (!(await refreshCurrentUser())?.hasProfession) return;

    toastSuccess('认证成功');
    if (await page.isOnTopAfter(MOVE_ON_MS)) await moveOn(page, profession, items);
  });

  return (
    <FormPage
      heading="添加具体信息"
      buttons={<Button title="完成（2/2）" busy={isLoading || submitting} onPress={submit} />}
    >
      {items.map((item) => !isMobile(item) && <FormItemRow key={item.id} item={item} onPick={pick} />)}
    </FormPage>
  );
}

function historyAskedFor(professionId: string) {
  const { actionType } = store.getState().profession;
  if (actionType === AfterCertification.historyOfProfession) {
    return professionId === STUDENT_PROFESSION_ID ? 'education' : 'work';
  }
  if (actionType === AfterCertification.workHistory) return 'work';
  return actionType === AfterCertification.educationHistory ? 'education' : undefined;
}

/** The answers are taken as they are by now, so that nothing already typed on the work page is lost. */
function handOver({ id, name }: ProfessionItem, items: readonly ProfessionFormItem[]) {
  const { inputData } = store.getState().profession;
  const entry = { professionId: id, professionName: name, formItemList: [...items], inputData };
  store.dispatch(professionActions.editExperience(new Experience().with(entry)));
}

/** On to a history form, or back to where the certification began. */
async function moveOn(page: Page, profession: ProfessionItem, items: readonly ProfessionFormItem[]) {
  const history = historyAskedFor(String(profession.id));
  if (!history) return back(2);

  open(history === 'work' ? '/pages/profession/add-work' : '/pages/profession/add-edu');
  const hasComeBack = await page.isOnTopAfter(HAND_OVER_MS);
  if (history === 'work' && page.isOpen() && !hasComeBack) handOver(profession, items);
}
