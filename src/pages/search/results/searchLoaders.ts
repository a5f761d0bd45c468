import { type PagedListOptions, usePagedListLoader } from '@/components/PagedList';
import { usePostList } from '@/components/PostList';
import { User } from '@/models/User';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useMemberFollows } from '@/utils/account/memberFollow';

/** The `type` of `Api.searchHome`. */
export const SearchHomeType = {
  all: 1,
  users: 2,
  cases: 3,
  questions: 4,
  experiences: 5,
  groups: 200,
} as const;

type Paging = Pick<PagedListOptions<unknown, unknown>, 'isHandleRefresh' | 'endless'>;

export function useFoundPosts(type: number, searchContent: string, paging?: Paging) {
  return usePostList({ ...paging, requestMethod: Api.searchHome, requestData: { type, searchContent } });
}

export function useFoundUsers(searchContent: string, paging?: Paging) {
  const users = usePagedListLoader({
    ...paging,
    requestMethod: Api.searchHome,
    requestData: { type: SearchHomeType.users, searchContent },
    handleData: rowsAs(User.parseJson),
  });
  useMemberFollows(users.setData);
  return users;
}
