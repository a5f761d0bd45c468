import { useState } from 'react';

import { useOpenersChoices } from '@/components/Composer';
import {
  DepartmentChooser,
  type Departments,
  keptDepartments,
  useDepartmentChoice,
} from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import { useHandBack, useOpen } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';

const DEPARTMENTS_KEY = 'add-case-choose-desk';

/** The departments that a case is meant for. The choice counts only once "完成" is tapped. */
export default function DepartmentChooserPage() {
  const { departments } = useOpenersChoices();
  const handBack = useHandBack();
  const [all, setAll] = useState<Departments>([]);
  useOpen(async () => setAll(await keptDepartments(DEPARTMENTS_KEY)));

  const choice = useDepartmentChoice(all, useObserved(departments));
  const finish = () => handBack(() => departments.set(choice.chosen));

  return (
    <PickerPage title="选择科室" done={{ title: '完成', onPress: finish }}>
      <DepartmentChooser {...choice} />
    </PickerPage>
  );
}
