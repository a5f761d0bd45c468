import type { CircleInfo } from '@/models/CircleInfo';
import { type Department, readDepartments } from '@/models/Department';
import { VE } from '@/platform/storage';

import { defineSlice } from './slice';

/** A circle or department, as far as a composer needs it. */
export type CircleChoice = Pick<CircleInfo, 'id' | 'title'>;

/** The circle for which something is being written, and the case tab's departments. */
interface IssuedState {
  currentCircleItem: CircleChoice | undefined;
  selectedDeskListOfTabbar: readonly Department[];
}

export const TABBAR_DESKS_KEY = 'tabbar-selected-desk';

const notChosenYet: readonly Department[] = [];

const { on, sets, reducer } = defineSlice<IssuedState>({
  currentCircleItem: undefined,
  selectedDeskListOfTabbar: notChosenYet,
});

export const issuedReducer = reducer;

export const issuedActions = {
  selectCircle: sets('ISSUED_SELECTED_SINGLE_CIRCLE', 'currentCircleItem'),
  selectDesksOfTabbar: sets('ISSUES_SELECTED_DESK_LIST_OF_TABBAR', 'selectedDeskListOfTabbar'),
};

// A choice made while the stored one was being read is the newer one.
const restoreDesks = on('ISSUES_RESTORE_DESK_LIST_OF_TABBAR', (state, stored: readonly Department[]) =>
  state.selectedDeskListOfTabbar === notChosenYet ? { selectedDeskListOfTabbar: stored } : {},
);

export async function restoreTabbarDesks(dispatch: (action: ReturnType<typeof restoreDesks>) => void) {
  const stored = readDepartments(await VE.getStorage(TABBAR_DESKS_KEY));
  if (stored.length > 0) dispatch(restoreDesks(stored));
}
