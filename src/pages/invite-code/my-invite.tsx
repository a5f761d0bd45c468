import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { settings } from '@/base/settings';
import { color, radius, space } from '@/base/tokens';
import { InvitePoster } from '@/components/InvitePoster';
import MoreShareButsModel from '@/components/MoreShareButsModel';
import { BAR_HEIGHT, NavigationBar } from '@/components/NavigationBar';
import { useCurrentUser, User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { useOpen } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';
import { Api } from '@/services/api';
import { attempt, fieldsOf } from '@/services/response';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';
import { saveToAlbum } from '@/utils/media/saveToAlbum';

import { InvitedUserRow } from './invited/InvitedUserRow';

export default function MyInvitePage() {
  const safeArea = useSafeArea();
  const me = useCurrentUser();
  const [openUrl, setOpenUrl] = useState('');
  const [invited, setInvited] = useState<readonly User[]>([]);
  const [isSharing, setIsSharing] = useState(false);
  const [isMakingPoster, setIsMakingPoster] = useState(false);
  useLightStatusBar();

  useOpen(async () => {
    const invitation = fieldsOf(await attempt(Api.getInviteCode()));
    setOpenUrl(invitation.text('open_url'));
    setInvited(invitation.list('list', User.parseJson));
  });

  const markFollowed = (id: string) =>
    setInvited((users) => users.map((user) => (user.id === id ? user.with({ isFollow: true }) : user)));

  async function savePoster(path: string) {
    setIsMakingPoster(false);
    if (await saveToAlbum(path)) toast('海报已保存至手机相册');
  }

  return (
    <View style={[styles.page, { paddingTop: safeArea.top + px(BAR_HEIGHT) }]}>
      <View style={[styles.top, { height: safeArea.top + px(190) }]} />
      <NavigationBar title="我的邀请" titleColor={color.white} barStyle="transparent" />
      <ScrollView
        showsVerticalScrollIndicator={false}
        bounces={false}
        overScrollMode="never"
        contentContainerStyle={[styles.content, { paddingBottom: safeArea.bottom + px(space.card) }]}
      >
        <Button title="邀请好友" icon="user-plus" kind="quiet" size={48} onPress={() => setIsSharing(true)} />
        <View style={styles.card}>
          <Text role="heading" variant="title" style={styles.cardTitle}>
            我邀请的用户
          </Text>
          {invited.map((user) => (
            <InvitedUserRow key={user.id} user={user} onFollowed={() => markFollowed(user.id)} />
          ))}
        </View>
      </ScrollView>
      {isSharing && (
        <MoreShareButsModel
          options={{
            type: '1',
            title: `${me?.nickName ?? ''}邀请您加入Vesko~`,
            description: '海量医学资料下载，功能领先超好用医学考试题库，众多专业医学小组助力年轻医生成长',
            webpageUrl: openUrl,
            thumbImageUrl: settings.inviteThumbnail,
          }}
          showTimeline="1"
          showPoster="1"
          onClose={() => setIsSharing(false)}
          onClickPoster={() => setIsMakingPoster(true)}
        />
      )}
      {isMakingPoster && (
        <InvitePoster onPosterSuccess={savePoster} onPosterFail={() => setIsMakingPoster(false)} />
      )}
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
