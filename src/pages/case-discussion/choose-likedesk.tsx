import { useState } from 'react';

import {
  askForDepartments,
  DepartmentChooser,
  type Departments,
  useDepartmentChoice,
} from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import { readDepartments } from '@/models/Department';
import { back, useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, rowsOf, succeeded } from '@/services/response';

import { useStoreDepartments } from './cases/useStoreDepartments';

const NOT_LOADED: { all: Departments; saved: Departments } = { all: [], saved: [] };

async function loadLists() {
  const all = await askForDepartments('加载中...');
  if (all.length === 0) return NOT_LOADED;
  const response = await attempt(Api.getJoinCaseList());
  return succeeded(response) ? { all, saved: readDepartments(rowsOf(response)) } : NOT_LOADED;
}

/** Adds and removes the departments of the case discussion. Nothing is sent before "完成". */
export default function DepartmentEditorPage() {
  const [lists, setLists] = useState(NOT_LOADED);
  useOpen(async () => setLists(await loadLists()));

  const choice = useDepartmentChoice(lists.all, lists.saved);
  const [save, busy] = useStoreDepartments(choice.chosen, back);

  function finish() {
    // Without the lists, the empty choice would erase the stored one.
    if (lists !== NOT_LOADED) void save();
  }

  return (
    <PickerPage title="选科室" done={{ title: '完成', onPress: finish, busy }}>
      <DepartmentChooser {...choice} chosen={choice.chosenInOrderOfAdding} othersHeading="其他科室" />
    </PickerPage>
  );
}
