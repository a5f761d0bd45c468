import { useState } from 'react';

import {
  DepartmentChooser,
  type Departments,
  keptDepartments,
  useDepartmentChoice,
} from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import { useHandBack, useOpen } from '@/platform/navigation';
import { store, useAppSelector } from '@/store';
import { issuedActions } from '@/store/issued';

const DEPARTMENTS_KEY = 'add-case-choose-desk';

/** The departments that a case is meant for. The choice counts only once "完成" is tapped. */
export default function DepartmentChooserPage() {
  const handBack = useHandBack();
  const [all, setAll] = useState<Departments>([]);
  useOpen(async () => setAll(await keptDepartments(DEPARTMENTS_KEY)));

  const saved = useAppSelector((state) => state.issued.selectedDeskList);
  const choice = useDepartmentChoice(all, saved);
  const finish = () => handBack(() => store.dispatch(issuedActions.selectDesks(choice.chosen)));

  return (
    <PickerPage title="选择科室" done={{ title: '完成', onPress: finish }}>
      <DepartmentChooser {...choice} />
    </PickerPage>
  );
}
