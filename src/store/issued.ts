import type { CircleInfo } from '@/models/CircleInfo';
import { type Department, readDepartments } from '@/models/Department';
import type { Disease } from '@/models/Disease';
import { VE } from '@/platform/storage';

import { defineSlice } from './slice';

/** A circle or department, as far as a composer needs it. */
export type CircleChoice = Pick<CircleInfo, 'id' | 'title'>;

/** What has been chosen for publishing, and on the case tab. */
interface IssuedState {
  currentCircleItem: CircleChoice | undefined;
  selectedList: readonly Disease[];
  keywordContent: readonly string[];
  selectedDeskList: readonly Department[];
  selectedDeskListOfTabbar: readonly Department[];
}

export const TABBAR_DESKS_KEY = 'tabbar-selected-desk';

const notChosenYet: readonly Department[] = [];

const { on, sets, reducer } = defineSlice<IssuedState>({
  currentCircleItem: undefined,
  selectedList: [],
  keywordContent: [],
  selectedDeskList: [],
  selectedDeskListOfTabbar: notChosenYet,
});

export const issuedReducer = reducer;

export const issuedActions = {
  selectCircle: sets('ISSUED_SELECTED_SINGLE_CIRCLE', 'currentCircleItem'),
  selectList: sets('ISSUED_SELECTED_LIST', 'selectedList'),
  inputKeywords: sets('KEYWORD_INPUT_LIST', 'keywordContent'),
  selectDesks: sets('ISSUES_SELECTED_DESK_LIST', 'selectedDeskList'),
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
