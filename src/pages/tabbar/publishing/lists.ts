import { CircleListType } from '@/models/CircleStation';
import { PostsTabItem } from '@/models/PostsTabItem';
import { Api } from '@/services/api';
import { rowsOf } from '@/services/response';

import { fetchedList } from '../loading/fetched';

/** The `type` of `Api.postsTabs`. */
const POSTS_TABS = { main: 1, tiles: 2, experience: 3, question: 4 };

export const createEntries = (list: 'main' | 'tiles') =>
  fetchedList(
    () => Api.postsTabs({ type: POSTS_TABS[list] }),
    (response) => rowsOf(response).map(PostsTabItem.parseJson),
  );

// Kinds and circles go to the choice screen as the server sent them; only the chosen one is read.

export const createKinds = (list: 'experience' | 'question') =>
  fetchedList(() => Api.postsTabs({ type: POSTS_TABS[list] }), rowsOf);

export const createDepartments = () =>
  fetchedList(() => Api.queryCircleConfig({ type: CircleListType.departments }), rowsOf);
