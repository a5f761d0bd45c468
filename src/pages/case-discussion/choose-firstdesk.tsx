import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { DEPARTMENT_COLUMNS, type Departments, useDepartments } from '@/components/DepartmentChooser';
import { ChipGrid } from '@/components/Picker/ChipGrid';
import { PickerPage, PickerSection } from '@/components/Picker/PickerPage';
import { type Department, hasId } from '@/models/Department';
import { replace } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { useStoreDepartments } from './cases/useStoreDepartments';

/** The first choice of departments, on the way into the case discussion. */
export default function FirstDepartmentsPage() {
  const { value: all = [] } = useDepartments((listed) => listed);
  const [chosen, setChosen] = useState<Departments>([]);
  const [save, isSaving, isSaved] = useStoreDepartments(chosen, () =>
    replace('/pages/case-discussion/index'),
  );

  const isChosen = ({ id }: Department) => chosen.some(hasId(id));

  function toggle(department: Department) {
    const rest = chosen.filter(({ id }) => id !== department.id);
    setChosen(isChosen(department) ? rest : [department, ...rest]);
  }

  const footer = (
    <BottomBar kind="buttons" bare>
      <Button
        title="选好了"
        disabled={chosen.length === 0}
        busy={isSaving}
        onPress={save}
        style={styles.button}
      />
    </BottomBar>
  );

  return (
    <PickerPage closes hasWork={chosen.length > 0 && !isSaved} footer={footer}>
      <View style={styles.heading}>
        <Text role="heading" variant="page">
          选择你感兴趣的科室
        </Text>
        <Text variant="small" color="meta">
          至少选择一个科室
        </Text>
      </View>
      <PickerSection>
        <ChipGrid
          columns={DEPARTMENT_COLUMNS}
          look="outlined"
          items={all}
          isChosen={isChosen}
          onPress={toggle}
        />
      </PickerSection>
    </PickerPage>
  );
}

const styles = createStyles({
  heading: { gap: 4, paddingVertical: 12, paddingHorizontal: space.gutter },
  button: { flex: 1 },
});
