import { useState } from 'react';

import type { Id } from '@/base/fields';
import {
  DepartmentChooser,
  type Departments,
  useDepartmentChoice,
  useDepartments,
} from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import type { Department } from '@/models/Department';
import { withLoadingWhenSlow } from '@/platform/dialogs';
import { useHandBack } from '@/platform/navigation';
import { Api } from '@/services/api';
import { type ApiResponse, attempt, succeeded } from '@/services/response';

const NONE: Departments = [];

/** Joins and leaves department circles. A chip moves once the server has accepted its tap. */
export default function JoinDepartmentsPage() {
  const handBack = useHandBack();
  const lists = useDepartments((all) => ({
    all,
    joined: all.filter(({ is_join }) => Number(is_join)),
  })).value;
  const choice = useDepartmentChoice(lists?.all ?? NONE, lists?.joined ?? NONE);
  const [underWay] = useState(() => new Set<Id>());

  const whenAccepted =
    (send: (id: Id) => Promise<ApiResponse>, move: (department: Department) => void) =>
    async (department: Department) => {
      if (underWay.has(department.id)) return;
      underWay.add(department.id);
      const response = await withLoadingWhenSlow(attempt(send(department.id)));
      underWay.delete(department.id);
      if (succeeded(response)) move(department);
    };

  return (
    <PickerPage title="选择科室" done={{ title: '完成', onPress: handBack }}>
      <DepartmentChooser
        {...choice}
        isPlain
        add={whenAccepted((id) => Api.addCircle({ id }), choice.add)}
        remove={whenAccepted((id) => Api.userRemove({ id_list: [id] }), choice.remove)}
      />
    </PickerPage>
  );
}
