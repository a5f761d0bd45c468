import { defineSlice } from './slice';

const SKILL_LIST = 'skill_list';

/** The practical skills, which are the tabs of their question bank. */
const { sets, reducer } = defineSlice<{ skills: readonly { title: string; testType?: string }[] }>({
  skills: [],
});

export const skillReducer = reducer;

export const skillActions = { setSkills: sets(SKILL_LIST, 'skills') };
