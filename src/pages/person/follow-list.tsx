import { useCurrentUser, User } from '@/models/User';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';

import { FollowableMembers } from './members/FollowableMembers';

/** Whoever stands in the member's own list is followed, whatever the response says. */
const ownFollows = {
  read: (json: unknown) => User.parseJson(json).with({ isFollow: true }),
  isListed: ({ isFollow }: User) => isFollow,
};

export default function FollowsPage() {
  const { userId = '' } = useQuery<'/pages/person/follow-list'>();
  const ownId = useCurrentUser()?.id;
  const isOwnList = !userId || userId === ownId;
  return <FollowableMembers request={Api.followList} userId={userId} {...(isOwnList && ownFollows)} />;
}
