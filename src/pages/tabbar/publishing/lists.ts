import { CircleListType } from '@/models/CircleStation';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

/** The `type` of `Api.postsTabs`. */
export const PostsTabs = { main: 1, tiles: 2, experience: 3, question: 4 } as const;

// Both go to the choice screen as the server sent them; only the chosen one is read.

/** The kinds of experiences or questions. */
export const useKinds = (type: 3 | 4) => useLoaded(() => Api.postsTabs({ type }), rowsIn);

export const useDepartmentCircles = () =>
  useLoaded(() => Api.queryCircleConfig({ type: CircleListType.departments }), rowsIn);
