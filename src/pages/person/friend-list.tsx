import { fields } from '@/base/fields';
import { MemberRow } from '@/components/MemberRow';
import { usePagedListLoader } from '@/components/PagedList';
import { User } from '@/models/User';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';

import { MemberList } from './members/MemberList';

function readFriend(json: unknown) {
  const from = fields(json);
  return { user: User.parseJson(from.raw('user')), authMessage: from.text('auth_message') };
}

export default function FriendsPage() {
  const { userId = '' } = useQuery<'/pages/person/friend-list'>();
  const friends = usePagedListLoader({
    requestMethod: Api.friendList,
    requestData: { userId },
    handleData: rowsAs(readFriend),
    endless: true,
  });
  return (
    <MemberList
      loader={friends}
      renderItem={({ user, authMessage }) => <MemberRow member={user} caption={authMessage} />}
    />
  );
}
