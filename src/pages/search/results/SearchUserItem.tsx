import { MemberFollowButton, MemberRow } from '@/components/MemberRow';
import type { User } from '@/models/User';
import { toggleMemberFollow } from '@/utils/account/memberFollow';

function SearchUserItem({ item, followPost }: { item: User; followPost: (user: User) => void }) {
  return (
    <MemberRow member={item} level={item.personal_auth} caption={`${item.fansCount}粉丝`}>
      <MemberFollowButton member={item} onPress={() => followPost(item)} />
    </MemberRow>
  );
}

export const renderFoundUser = (user: User) => <SearchUserItem item={user} followPost={toggleMemberFollow} />;
