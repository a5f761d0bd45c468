import { queryStr2Json } from '@/base/query';
import type { Query } from '@/platform/navigation';

/** A scanned code names the post as `p` in its `scene`, and then alone counts. Empty when it names none. */
export const postIdOf = ({ scene, postId }: Query<'/pages/post/index'>, defaultId = '') =>
  scene ? (queryStr2Json(scene).p ?? '') : postId || defaultId;
