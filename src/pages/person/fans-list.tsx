import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';

import { FollowableMembers } from './members/FollowableMembers';

export default function FansPage() {
  const { userId = '' } = useQuery<'/pages/person/fans-list'>();
  return <FollowableMembers request={Api.fansList} userId={userId} />;
}
