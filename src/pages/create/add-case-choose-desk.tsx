/*
 * Lets the member choose departments for the page that opened this one. Choosing changes only the
 * local `choice`, which starts from the opener's present departments. "完成" hands back and writes
 * the chosen list into the opener's choices.
 */
import { useOpenersChoices } from '@/components/Composer';
import {
  DepartmentChooser,
  type Departments,
  useDepartmentChoice,
  useKeptDepartments,
} from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import { useHandBack } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';

const DEPARTMENTS_KEY = 'add-case-choose-desk';
/**
 * One shared array, so that renders without a kept list all pass the same reference.
 */
const NONE: Departments = [];

/** The departments that a case is meant for. The choice counts only once "完成" is tapped. */
export default function DepartmentChooserPage() {
  const { departments } = useOpenersChoices();
  const handBack = useHandBack();
  const choice = useDepartmentChoice(useKeptDepartments(DEPARTMENTS_KEY) ?? NONE, useObserved(departments));
  const finish = () => handBack(() => departments.set(choice.chosen));

  return (
    <PickerPage title="选择科室" hasWork={choice.isChanged} done={{ title: '完成', onPress: finish }}>
      <DepartmentChooser {...choice} />
    </PickerPage>
  );
}
