import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import type { User } from '@/models/User';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { toggleMemberFollow } from '@/utils/account/memberFollow';
import { IMService, NOT_REGISTERED } from '@/utils/IMService';
import { requestNotification } from '@/utils/notifications/requestNotification';

export function EditButton() {
  return (
    <Button
      kind="quiet"
      size={34}
      icon="pencil-simple"
      title="编辑资料"
      onPress={() => open('/pages/edit/index')}
    />
  );
}

/** Whether the chat service knows the member. It is asked again for each new copy, as after a pull-down. */
function useHasChat(member: User) {
  const [hasChat, setHasChat] = useState(false);
  useEffect(() => {
    IMService.shared.getUserInfo(member.id).then(
      ({ code }) => code !== NOT_REGISTERED && setHasChat(true),
      () => {},
    );
  }, [member]);
  return hasChat;
}

/** Follow and chat, both for certified members only. */
export function VisitorButtons({ member }: { member: User }) {
  const [checkCertified, cardGuide] = useCardGuide({ passesWithoutUser: true });
  const hasChat = useHasChat(member);

  function toggleFollow() {
    if (!checkCertified()) return;
    requestNotification();
    void toggleMemberFollow(member);
  }

  function openChat() {
    if (checkCertified())
      open('/pages/messages/c2c-message', { userId: member.id, showName: member.nickName });
  }

  return (
    <View style={styles.buttons}>
      <Button
        kind={member.isFollow ? 'shaded' : 'main'}
        size={34}
        icon={member.isFollow ? undefined : 'plus-bold'}
        title={member.isFollow ? '已关注' : '关注'}
        onPress={toggleFollow}
        style={styles.button}
      />
      {hasChat && <Button kind="quiet" size={34} title="私信" onPress={openChat} style={styles.button} />}
      {cardGuide}
    </View>
  );
}

const styles = createStyles({
  buttons: { flexDirection: 'row', gap: 10 },
  button: { width: 100 },
});
