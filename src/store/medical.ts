/*
 * Keeps the library's category tabs and a list of its documents. Each action replaces one of the
 * two as a whole and leaves the other alone, so new tabs stand beside the old list until
 * `changeList` is dispatched.
 */
import type { Datum } from '@/models/Datum';
import type { DocumentCategory } from '@/models/DocumentCategory';

import { defineSlice } from './slice';

/** The document library's tabs and its first page. */
interface MedicalState {
  medicalDataTab: readonly DocumentCategory[];
  medicalDataList: readonly Datum[];
}

const CHANGE_MEDICAL_DATA_TAB = 'change_medical_data_tab';
const CHANGE_MEDICAL_DATA_LIST = 'change_medical_data_list';

const { sets, reducer } = defineSlice<MedicalState>({ medicalDataTab: [], medicalDataList: [] });

export const medicalReducer = reducer;

export const medicalActions = {
  changeTabs: sets(CHANGE_MEDICAL_DATA_TAB, 'medicalDataTab'),
  changeList: sets(CHANGE_MEDICAL_DATA_LIST, 'medicalDataList'),
};
