import { Post } from '@/models/Post';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

/** Wrapped, so that a response without a notice takes the former one away. */
function readNotice(data: unknown) {
  const notice = Post.parseJson(data);
  return { notice: notice.id ? notice : undefined };
}

/** A circle's latest notice, asked for at every show: on a page above, one may have been written or deleted. */
export function useLatestNotice(circleId: string) {
  const { value, reload } = useLoaded(
    () => (circleId ? Api.circleNoticeLatest({ circleId }) : undefined),
    readNotice,
    { everyShow: true },
  );
  return { notice: value?.notice, reload };
}
