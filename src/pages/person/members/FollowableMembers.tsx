import { MemberFollowButton, MemberRow } from '@/components/MemberRow';
import { type PagedListOptions, usePagedListLoader } from '@/components/PagedList';
import { useCurrentUser, User } from '@/models/User';
import { type ApiResponse, rowsAs } from '@/services/response';
import { toggleMemberFollow, useMemberFollows } from '@/utils/account/memberFollow';

import { MemberList } from './MemberList';

interface FollowableMembersProps extends Pick<PagedListOptions<User, unknown>, 'isListed'> {
  request: (asked: { userId: string; page: number }) => Promise<ApiResponse>;
  /** Whose list it is; empty for the signed-in member's. */
  userId: string;
  read?: (json: unknown) => User;
}

const renderMember = (member: User) => (
  <MemberRow member={member} caption={member.profile.intro}>
    <FollowControl member={member} />
  </MemberRow>
);

/** A member's fans or those whom they follow, each with a follow control. */
export function FollowableMembers({
  request,
  userId,
  read = User.parseJson,
  isListed,
}: FollowableMembersProps) {
  const members = usePagedListLoader({
    requestMethod: request,
    requestData: { userId },
    handleData: rowsAs(read),
    endless: true,
    isListed,
  });
  useMemberFollows(members.setData);
  return <MemberList loader={members} renderItem={renderMember} />;
}

function FollowControl({ member }: { member: User }) {
  if (useCurrentUser()?.id === member.id) return null;
  return <MemberFollowButton member={member} onPress={() => toggleMemberFollow(member, { toasts: false })} />;
}
