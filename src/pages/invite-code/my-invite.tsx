import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { useInviteSheet } from '@/components/InvitePoster/useInviteSheet';
import { NavigationBar, useBarHeight } from '@/components/NavigationBar';
import { User } from '@/models/User';
import { useOpen } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';
import { Api } from '@/services/api';
import { attempt, fieldsOf } from '@/services/response';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { InvitedUserRow } from './invited/InvitedUserRow';

export default function MyInvitePage() {
  const safeArea = useSafeArea();
  const barHeight = useBarHeight();
  const [openUrl, setOpenUrl] = useState('');
  const [invited, setInvited] = useState<readonly User[]>([]);
  const [invite, inviteSheet] = useInviteSheet({
    description: '海量医学资料下载，功能领先超好用医学考试题库，众多专业医学小组助力年轻医生成长',
    openUrl,
  });
  useLightStatusBar();

  useOpen(async () => {
    const invitation = fieldsOf(await attempt(Api.getInviteCode()));
    setOpenUrl(invitation.text('open_url'));
    setInvited(invitation.list('list', User.parseJson));
  });

  const markFollowed = (id: string) =>
    setInvited((users) => users.map((user) => (user.id === id ? user.with({ isFollow: true }) : user)));

  return (
    <View style={[styles.page, { paddingTop: barHeight }]}>
      <View style={[styles.top, { height: safeArea.top + px(190) }]} />
      <NavigationBar title="我的邀请" titleColor={color.white} barStyle="transparent" />
      <ScrollView
        showsVerticalScrollIndicator={false}
        bounces={false}
        overScrollMode="never"
        contentContainerStyle={[styles.content, { paddingBottom: safeArea.bottom + px(space.card) }]}
      >
        <Button title="邀请好友" icon="user-plus" kind="quiet" size={48} onPress={invite} />
        <View style={styles.card}>
          <Text role="heading" variant="title" style={styles.cardTitle}>
            我邀请的用户
          </Text>
          {invited.map((user) => (
            <InvitedUserRow key={user.id} user={user} onFollowed={() => markFollowed(user.id)} />
          ))}
        </View>
      </ScrollView>
      {inviteSheet}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.ground },
  top: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: color.tealDeep },
  content: { gap: 28, paddingTop: 24, paddingHorizontal: space.card },
  card: { minHeight: 160, paddingBottom: 8, borderRadius: radius.card, backgroundColor: color.white },
  cardTitle: { margin: 14, marginBottom: 6 },
});
