import {
  DepartmentChooser,
  type Departments,
  useDepartmentChoice,
  useDepartments,
} from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import { readDepartments } from '@/models/Department';
import { back } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { useStoreDepartments } from './cases/useStoreDepartments';

const NONE: Departments = [];

/** Adds and removes the departments of the case discussion. Nothing is sent before "完成". */
export default function DepartmentEditorPage() {
  const all = useDepartments((listed) => listed);
  const saved = useLoaded(Api.getJoinCaseList, (data) => readDepartments(rowsIn(data)));

  const choice = useDepartmentChoice(all.value ?? NONE, saved.value ?? NONE);
  const [save, busy] = useStoreDepartments(choice.chosen, back);

  function finish() {
    // Without both lists, an empty choice would erase the stored one.
    const missing = [all, saved].find(({ value }) => !value);
    if (missing) void missing.need();
    else void save();
  }

  return (
    <PickerPage title="选科室" done={{ title: '完成', onPress: finish, busy }}>
      <DepartmentChooser {...choice} chosen={choice.chosenInOrderOfAdding} othersHeading="其他科室" />
    </PickerPage>
  );
}
