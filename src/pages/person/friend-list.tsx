import { fields } from '@/base/fields';
import { MemberRow } from '@/components/MemberRow';
import { usePagedListLoader } from '@/components/PagedList';
import { User, userChanged } from '@/models/User';
import { useEvent } from '@/platform/events';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';

import { MemberList } from './members/MemberList';

function readFriend(json: unknown) {
  const from = fields(json);
  const user = User.parseJson(from.raw('user'));
  return { id: user.id, user, authMessage: from.text('auth_message'), isFriend: true };
}

export default function FriendsPage() {
  const { userId = '' } = useQuery<'/pages/person/friend-list'>();
  const friends = usePagedListLoader({
    requestMethod: Api.friendList,
    requestData: { userId },
    handleData: rowsAs(readFriend),
    endless: true,
    isListed: ({ isFriend }: ReturnType<typeof readFriend>) => isFriend,
  });
  useEvent(userChanged, ({ id, isFollow }) =>
    friends.setData((all) =>
      all.map((friend) => (friend.id === id ? { ...friend, isFriend: isFollow } : friend)),
    ),
  );
  return (
    <MemberList
      loader={friends}
      renderItem={({ user, authMessage }) => <MemberRow member={user} caption={authMessage} />}
    />
  );
}
