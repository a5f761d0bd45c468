import { CircleListType } from '@/models/CircleStation';
import { Api } from '@/services/api';
import { useRows } from '@/utils/loading/useRows';

const MOST_CHIPS = 5;

/** The first few of the member's circles, which a composer offers as chips. */
export function useCommonCircles<Circle>(read: (json: unknown) => Circle, topicId?: string) {
  const circles = useRows(
    () => Api.queryCircleConfig({ type: CircleListType.joined, topic_id: topicId }),
    read,
  );
  return circles.slice(0, MOST_CHIPS);
}
