import { usePagedListLoader } from '@/components/PagedList/PagedListLoader';
import { User } from '@/models/User';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { openMember } from '@/utils/links/openMember';

import { AccountList } from '../parts/AccountList';
import { RestrictedTo } from '../parts/RestrictedTo';

export default function SearchUserPage() {
  return (
    <RestrictedTo right={(user) => user.hasFullAccountRight}>
      <UserSearch />
    </RestrictedTo>
  );
}

function UserSearch() {
  const found = usePagedListLoader({
    requestMethod: Api.searchUser,
    handleData: rowsAs(User.parseJson),
    isHandleRefresh: false,
  });

  return (
    <AccountList
      title="搜索结果"
      users={found.data}
      onSearch={(name) => found.getData('refresh', { name })}
      onChoose={({ id }) => openMember(id)}
    />
  );
}
