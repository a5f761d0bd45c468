import { ScrollView, View } from 'react-native';

import { fields } from '@/base/fields';
import { color, radius, space } from '@/base/tokens';
import { useInviteSheet } from '@/components/InvitePoster/useInviteSheet';
import { NavigationBar, useBarHeight } from '@/components/NavigationBar';
import { User } from '@/models/User';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';
import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';
import { useMemberFollows } from '@/utils/account/memberFollow';
import { useLoaded } from '@/utils/loading/useLoaded';

import { InvitedUserRow } from './invited/InvitedUserRow';

const readInvitation = (data: unknown) => ({
  openUrl: fields(data).text('open_url'),
  invited: fields(data).list('list', User.parseJson),
});

export default function MyInvitePage() {
  const safeArea = useSafeArea();
  const barHeight = useBarHeight();
  const { value: invitation, need, update } = useLoaded(Api.getInviteCode, readInvitation);
  const [invite, inviteSheet] = useInviteSheet({
    description: '海量医学资料下载，功能领先超好用医学考试题库，众多专业医学小组助力年轻医生成长',
    openUrl: invitation?.openUrl ?? '',
  });
  useMemberFollows((follow) => update((shown) => ({ ...shown, invited: follow(shown.invited) })));
  useLightStatusBar();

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
        <Button
          title="邀请好友"
          icon="user-plus"
          kind="quiet"
          size={48}
          onPress={async () => (await need()) && invite()}
        />
        <View style={styles.card}>
          <Text role="heading" variant="title" style={styles.cardTitle}>
            我邀请的用户
          </Text>
          {invitation?.invited.map((user) => (
            <InvitedUserRow key={user.id} user={user} />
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
