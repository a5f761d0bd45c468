import { NewestMembers } from '@/models/NewestMembers';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

/** Asks once for each circle, and for nothing while `circleId` is `undefined`. */
export const useNewestMembers = (circleId: string | undefined) =>
  useLoaded(
    () => (circleId === undefined ? undefined : Api.getNewlyJoinRankingList({ check_type: circleId })),
    NewestMembers.parseJson,
    { key: circleId },
  );
