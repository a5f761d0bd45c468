import { type User, userChanged } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';
import { requestNotification } from '@/utils/notifications/requestNotification';

export function InvitedUserRow({ user }: { user: User }) {
  const page = usePage();
  const [follow] = useSubmitOnce(async () => {
    requestNotification();
    if (succeeded(await attempt(Api.followUser(user.id)))) userChanged.tell(user.with({ isFollow: true }));
    else if (page.isOnTop()) toast('关注失败');
  });

  return (
    <Tap role="link" feedback="ground" onPress={() => openMember(user.id)} style={styles.row}>
      <Avatar src={user.avatarUrl} size={27} />
      <Text numberOfLines={1} style={styles.name}>
        {user.nickName}
      </Text>
      {user.isFollow ? (
        <Text variant="small" color="meta" style={styles.followed}>
          已关注
        </Text>
      ) : (
        <Button title="关注" icon="plus-bold" kind="soft" size={28} onPress={follow} />
      )}
    </Tap>
  );
}

const styles = createStyles({
  row: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 14 },
  name: { flex: 1, minWidth: 0 },
  followed: { paddingHorizontal: 14 },
});
