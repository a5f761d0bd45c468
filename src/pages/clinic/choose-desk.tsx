import { useState } from 'react';

import type { Id } from '@/base/fields';
import {
  askForDepartments,
  DepartmentChooser,
  type Departments,
  useDepartmentChoice,
} from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import type { Department } from '@/models/Department';
import { useHandBack, useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { type ApiResponse, attempt, succeeded } from '@/services/response';

/** Joins and leaves department circles. A chip moves once the server has accepted its tap. */
export default function JoinDepartmentsPage() {
  const handBack = useHandBack();
  const [lists, setLists] = useState<{ all: Departments; joined: Departments }>({ all: [], joined: [] });
  useOpen(async () => {
    const all = await askForDepartments('加载中...');
    setLists({ all, joined: all.filter((department) => Number(department.is_join)) });
  });

  const choice = useDepartmentChoice(lists.all, lists.joined);
  const [underWay] = useState(() => new Set<Id>());

  const whenAccepted =
    (send: (id: Id) => Promise<ApiResponse>, move: (department: Department) => void) =>
    async (department: Department) => {
      if (underWay.has(department.id)) return;
      underWay.add(department.id);
      const response = await attempt(send(department.id));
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
