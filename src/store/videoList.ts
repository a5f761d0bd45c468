import type { Post } from '@/models/Post';

import { defineSlice } from './slice';

/** The posts handed to the vertical video feed, and where it starts. */
const { sets, reducer } = defineSlice<{ postList: readonly Post[]; initIndex: number }>({
  postList: [],
  initIndex: 0,
});

export const videoListReducer = reducer;

export const videoListActions = {
  inputPostList: sets('VIDEO_LIST_INPUT_POST_LIST', 'postList'),
  inputInitIndex: sets('VIDEO_LIST_INPUT_INIT_INDEX', 'initIndex'),
};
