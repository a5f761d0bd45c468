import { asList } from '@/base/fields';
import { DepartmentChooser, type Departments, useDepartmentChoice } from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import { CircleListType } from '@/models/CircleStation';
import { readDepartments } from '@/models/Department';
import { back } from '@/platform/navigation';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsIn, together } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { useStoreDepartments } from './cases/useStoreDepartments';

const NONE: Departments = [];

const askForBothLists = () =>
  together([Api.queryCircleConfig({ type: CircleListType.departments }), Api.getJoinCaseList()]);

const readBothLists = (data: unknown) => asList(data, (listed) => readDepartments(rowsIn(listed)));

/** Adds and removes the departments of the case discussion. Nothing is sent before "完成". */
export default function DepartmentEditorPage() {
  // Shown together: the stored choice would move the others under the finger.
  const lists = useLoaded(askForBothLists, readBothLists);
  useLoadingOverlay(lists.isLoading, '加载中...');

  const [all = NONE, saved = NONE] = lists.value ?? [];
  const choice = useDepartmentChoice(all, saved);
  const [save, busy, isSaved] = useStoreDepartments(choice.chosen, back);

  // Without the lists, an empty choice would erase the stored one.
  const finish = () => void (lists.value ? save() : lists.need());

  return (
    <PickerPage
      title="选科室"
      hasWork={choice.isChanged && !isSaved}
      done={{ title: '完成', onPress: finish, busy }}
    >
      <DepartmentChooser {...choice} chosen={choice.chosenInOrderOfAdding} othersHeading="其他科室" />
    </PickerPage>
  );
}
