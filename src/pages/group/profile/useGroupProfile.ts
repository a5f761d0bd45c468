import { fields, isRecord } from '@/base/fields';
import { GroupInfo } from '@/models/GroupInfo';
import { NewestMembers } from '@/models/NewestMembers';
import { useCurrentUser, User } from '@/models/User';
import { Api } from '@/services/api';
import type { ApiResponse } from '@/services/response';
import { useLatestNotice } from '@/utils/circles/useLatestNotice';
import { useLoaded } from '@/utils/loading/useLoaded';

import { useAdminMenu } from '../members/useAdminMenu';

const NO_GROUP = new GroupInfo();

const readAdmins = (data: unknown) =>
  fields(data).list('admin', (json) => User.parseJson(json).with({ isCircleAdmin: true }));

/** Loads at every show, but only for a group that is named. Data that is no record leaves the former value. */
function useBlock<T>(circleId: string, request: () => Promise<ApiResponse>, read: (data: unknown) => T) {
  return useLoaded(
    () => (circleId ? request() : undefined),
    (data) => (isRecord(data) ? read(data) : undefined),
    { everyShow: true },
  );
}

/** What the profile shows above the board, and what the signed-in user may do there. */
export function useGroupProfile(circleId: string) {
  const ofCircle = { check_type: circleId };
  const group = useBlock(circleId, () => Api.requestTestRelatedConfig(ofCircle), GroupInfo.parseJson);
  const members = useBlock(circleId, () => Api.getNewlyJoinRankingList(ofCircle), NewestMembers.parseJson);
  const listed = useBlock(circleId, () => Api.circleAdminList({ circleId }), readAdmins);
  const { notice } = useLatestNotice(circleId, { everyShow: true });
  const openAdminMenu = useAdminMenu(circleId, listed.update);

  // A withdrawn administrator stays in the loaded list, so that a refusal puts them back in their place.
  const admins = listed.value?.filter(({ isCircleAdmin }) => isCircleAdmin) ?? [];
  const ownId = useCurrentUser()?.id;
  const isCreator = !!ownId && group.value?.user?.id === ownId;

  return {
    group: group.value ?? NO_GROUP,
    memberCount: members.value?.user_count ?? 0,
    notice,
    admins,
    isCreator,
    isAdmin: isCreator || (!!ownId && admins.some(({ id }) => id === ownId)),
    openAdminMenu,
  };
}
