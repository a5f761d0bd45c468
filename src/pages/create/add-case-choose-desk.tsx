import { useState } from 'react';

import { settings } from '@/base/settings';
import { type Department, hasId } from '@/models/Department';
import { useHandBack, useOpen } from '@/platform/navigation';
import { store, useAppSelector } from '@/store';
import { issuedActions } from '@/store/issued';
import { Band } from '@/ui/Divider';

import { ChipGrid } from './pickers/ChipGrid';
import { keptDepartments } from './pickers/departments';
import { PickerPage, PickerSection } from './pickers/PickerPage';
import { RoundMark } from './pickers/RoundMark';

const COLUMNS = 4;

type Departments = readonly Department[];

const without = (list: Departments, others: Departments) => list.filter(({ id }) => !others.some(hasId(id)));

/** The departments that a case is meant for. The choice counts only once "完成" is tapped. */
export default function DepartmentChooserPage() {
  const handBack = useHandBack();
  const [all, setAll] = useState<Departments>([]);
  useOpen(async () => setAll(await keptDepartments()));

  const saved = useAppSelector((state) => state.issued.selectedDeskList);
  const [edit, setEdit] = useState({ of: saved, selected: saved });
  const selected = edit.of === saved ? edit.selected : saved;
  const [putBack, setPutBack] = useState<Departments>([]);
  const available = without([...putBack, ...without(all, putBack)], selected);

  const add = (department: Department) => setEdit({ of: saved, selected: [department, ...selected] });

  function remove(department: Department) {
    setEdit({ of: saved, selected: without(selected, [department]) });
    setPutBack([department, ...without(putBack, [department])]);
  }

  const finish = () => handBack(() => store.dispatch(issuedActions.selectDesks(selected)));

  return (
    <PickerPage title="选择科室" done={{ title: '完成', onPress: finish }}>
      <PickerSection title="已选科室">
        <ChipGrid
          columns={COLUMNS}
          items={selected}
          isChosen={() => true}
          badge={<RoundMark src={settings.chooserMarks.remove} icon="x-bold" ground="teal" />}
          onPress={remove}
        />
      </PickerSection>
      <Band />
      <PickerSection title="选择科室">
        <ChipGrid
          columns={COLUMNS}
          items={available}
          isChosen={() => false}
          badge={<RoundMark src={settings.chooserMarks.add} icon="plus-bold" ground="idle" />}
          onPress={add}
        />
      </PickerSection>
    </PickerPage>
  );
}
