import type { ProfessionFormItem } from '@/models/ProfessionFormItem';
import { open } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';
import { Button } from '@/ui/Button';
import { Row } from '@/ui/Row';

import { Step, StepForm } from './StepForm';
import type { Practice } from './usePractice';

interface PracticeStepProps {
  /** A doctor's certification form. Its second item holds the departments, its third the job titles. */
  needFormItems: () => Promise<readonly ProfessionFormItem[] | undefined>;
  practice: Practice;
}

export function PracticeStep({ needFormItems, practice }: PracticeStepProps) {
  const { hospital, department, job, submit } = practice;

  /** The picker's `type` is also the place of its item in the form. */
  async function openPicker(type: 1 | 2) {
    const formItems = await needFormItems();
    if (!formItems) return;
    store.dispatch(professionActions.setRecruitItems(formItems[type]?.list ?? []));
    open('/pages/recruit/select-item', { type });
  }

  const row = { form: true, required: true, placeholder: '请选择' };
  return (
    <StepForm
      step={Step.practice}
      heading="请填写您的执业信息"
      buttons={<Button title="完成" disabled={!(hospital && department && job)} onPress={submit} />}
    >
      <Row
        {...row}
        label="所在医院"
        value={hospital?.name}
        onPress={() => open('/pages/recruit/select-hospital')}
      />
      <Row {...row} label="所在科室" value={department?.name} onPress={() => openPicker(1)} />
      <Row {...row} label="职称" value={job?.name} onPress={() => openPicker(2)} />
    </StepForm>
  );
}
