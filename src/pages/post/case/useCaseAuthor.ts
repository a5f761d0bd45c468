/*
 * Loads the author's identity and their posts side by side, both keyed by the author's id. A
 * deletion announced by Post removes the entry from the loaded list through `update`.
 */
import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import { ProfessionInfo } from '@/models/ProfessionInfo';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';
import { postsIn } from '@/utils/posts/postFeed';

const CASES_ONLY = '7';

/** The identity of a case's author, and their other cases. */
export function useCaseAuthor({ id, userId }: Post) {
  // Without an author the loader returns undefined instead of a request.
  const { value: profession } = useLoaded(
    () => (userId ? Api.userProfession({ userId }) : undefined),
    ProfessionInfo.parseJson,
    { key: userId },
  );
  // Until a list has come, callers get an empty one.
  const { value: otherCases = [], update } = useLoaded(
    () => (userId ? Api.userPostList({ userId, page: 1, type: CASES_ONLY }) : undefined),
    (data) => postsIn(data).filter((other) => other.id !== id),
    { key: userId },
  );
  usePostEvents(Post, { deleted: inList<Post>(update).deleted });

  return { profession, otherCases };
}
