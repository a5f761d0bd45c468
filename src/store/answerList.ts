import type { Post } from '@/models/Post';

import { defineSlice } from './slice';

/** The answers of one question that the answer page swipes through, and where it starts. */
const { sets, reducer } = defineSlice<{ postList: readonly Post[]; initIndex: number }>({
  postList: [],
  initIndex: 0,
});

export const answerListReducer = reducer;

export const answerListActions = {
  inputPostList: sets('ANSWER_LIST_INPUT_POST_LIST', 'postList'),
  inputInitIndex: sets('ANSWER_LIST_INPUT_INIT_INDEX', 'initIndex'),
};
