/*
 * Lays out two chip grids whose lists belong to the caller. A press only hands the department to
 * `remove` or `add`; the chip changes sides when new lists come back in, as they do from the state
 * in `useDepartmentChoice`. The hooks are exported again here, so a page can import the chooser
 * and its data from one place.
 */
import { settings } from '@/base/settings';
import { ChipGrid } from '@/components/Picker/ChipGrid';
import { PickerSection } from '@/components/Picker/PickerPage';
import { RoundMark } from '@/components/Picker/RoundMark';
import type { Department } from '@/models/Department';
import { Band } from '@/ui/Divider';

import type { Departments } from './useDepartmentChoice';

export { useDepartments, useKeptDepartments } from './departments';
export { type Departments, useDepartmentChoice } from './useDepartmentChoice';

/**
 * Both grids take this, so their columns match above and below the band.
 */
export const DEPARTMENT_COLUMNS = 4;

interface DepartmentChooserProps {
  chosenHeading?: string;
  othersHeading?: string;
  /** Grey chips before the chosen ones, which cannot be removed. */
  fixed?: readonly string[];
  /** Leaves the chosen chips grey instead of teal. */
  isPlain?: boolean;
  /**
   * This must not share a department with `others`, or it would appear in both grids.
   * `useDepartmentChoice` ensures that by taking the chosen ones out of the others.
   */
  chosen: Departments;
  others: Departments;
  add: (department: Department) => unknown;
  remove: (department: Department) => unknown;
}

/** The chosen departments above the others, as the content of a `PickerPage`. It takes a `useDepartmentChoice`. */
export function DepartmentChooser(props: DepartmentChooserProps) {
  // The default headings replace only `undefined`; an empty string is passed on as it is.
  const {
    chosenHeading = '已选科室',
    othersHeading = '选择科室',
    fixed,
    isPlain = false,
    chosen,
    others,
    add,
    remove,
  } = props;
  // `isPlain` affects nothing but `isChosen` in the upper grid: grey chips keep their badge and
  // can still be removed. `fixed` goes to the upper grid alone and is not part of `items`.
  return (
    <>
      <PickerSection title={chosenHeading}>
        <ChipGrid
          columns={DEPARTMENT_COLUMNS}
          fixed={fixed}
          items={chosen}
          isChosen={() => !isPlain}
          badge={<RoundMark src={settings.chooserMarks.remove} icon="x-bold" ground="teal" />}
          onPress={remove}
        />
      </PickerSection>
      <Band />
      <PickerSection title={othersHeading}>
        <ChipGrid
          columns={DEPARTMENT_COLUMNS}
          look="outlined"
          items={others}
          isChosen={() => false}
          badge={<RoundMark src={settings.chooserMarks.add} icon="plus-bold" ground="idle" />}
          onPress={add}
        />
      </PickerSection>
    </>
  );
}
