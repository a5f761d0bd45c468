import { Post } from '@/models/Post';
import { Api } from '@/services/api';
import { type LoadOptions, useLoaded } from '@/utils/loading/useLoaded';

/** Wrapped, so that a response without a notice takes the former one away. */
function readNotice(data: unknown) {
  const notice = Post.parseJson(data);
  return { notice: notice.id ? notice : undefined };
}

/** A circle's latest notice. */
export function useLatestNotice(circleId: string, options?: LoadOptions) {
  const { value, reload } = useLoaded(
    () => (circleId ? Api.circleNoticeLatest({ circleId }) : undefined),
    readNotice,
    options,
  );
  return { notice: value?.notice, reload };
}
