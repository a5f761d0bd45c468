/*
 * Collects a choice of departments and holds it in the page until the done button is pressed. The
 * list of all departments and the saved choice feed one choice object, which fills the chooser and
 * tells the page frame whether there is unsaved work. Pressing done hands keepChoice to handBack,
 * and that function alone writes the result.
 */
import {
  DepartmentChooser,
  type Departments,
  useDepartmentChoice,
  useKeptDepartments,
} from '@/components/DepartmentChooser';
import { PickerPage } from '@/components/Picker/PickerPage';
import { useHandBack } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { store } from '@/store';
import { issuedActions, TABBAR_DESKS_KEY } from '@/store/issued';

import { useTabbarDepartments } from '../case-discussion/cases/useTabbarDepartments';

const DEPARTMENTS_KEY = 'tabbar-desk-list';
const FIXED_CHIPS = ['关注', '最新'];
const NONE: Departments = [];

/** The departments of the case tab. The choice is the phone's, and counts only once "完成" is tapped. */
export default function TabbarDepartmentsPage() {
  const handBack = useHandBack();
  const all = useKeptDepartments(DEPARTMENTS_KEY);
  const saved = useTabbarDepartments();
  // Either list may still be undefined here. NONE is one module constant, so the hook gets the
  // same array at each render until the real ones come.
  const choice = useDepartmentChoice(all ?? NONE, saved ?? NONE);

  function keepChoice() {
    store.dispatch(issuedActions.selectDesksOfTabbar(choice.chosen));
    VE.setStorageSync(TABBAR_DESKS_KEY, choice.chosen);
  }

  // Done does nothing while the saved choice is unread, so an early tap cannot replace it with an
  // empty one.
  return (
    <PickerPage
      title="选择您关心的科室"
      closes
      hasWork={choice.isChanged}
      done={{ title: '完成', onPress: () => saved && handBack(keepChoice) }}
    >
      <DepartmentChooser
        {...choice}
        chosen={all ? choice.chosen : NONE}
        chosenHeading="我的科室"
        fixed={FIXED_CHIPS}
      />
    </PickerPage>
  );
}
