import { useCurrentUser, User } from '@/models/User';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';

import { FollowableMembers } from './members/FollowableMembers';

const asFollowed = (json: unknown) => User.parseJson(json).with({ isFollow: true });

export default function FollowsPage() {
  const { userId = '' } = useQuery<'/pages/person/follow-list'>();
  const ownId = useCurrentUser()?.id;
  const isOwnList = !userId || userId === ownId;
  return (
    <FollowableMembers request={Api.followList} userId={userId} read={isOwnList ? asFollowed : undefined} />
  );
}
