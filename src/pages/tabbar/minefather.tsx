import { useEffect } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { ProfessionInfo } from '@/models/ProfessionInfo';
import { useCurrentUser, User } from '@/models/User';
import { GroupTiles } from '@/pages/person/mine/GroupTiles';
import { MineHeader } from '@/pages/person/mine/MineHeader';
import { MyCourse } from '@/pages/person/mine/MyCourse';
import { RecruitCards } from '@/pages/person/mine/RecruitCards';
import { MySource, Others, QA } from '@/pages/person/mine/sections';
import { Tile, TileRow } from '@/pages/person/mine/Tile';
import { WalletCard } from '@/pages/person/mine/WalletCard';
import { PerAccount } from '@/pages/person/tabs/PerAccount';
import { open, PageScroll, useOpen } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { store } from '@/store';
import { AfterCertification, professionActions } from '@/store/profession';
import { storeOwnProfile } from '@/utils/account/refreshCurrentUser';
import { useLoaded } from '@/utils/loading/useLoaded';
import { refreshChatCount, useUnreadWhileShown } from '@/utils/notifications/unreadBadge';

const nobody = new User();

export default function MinePage() {
  const { top } = useSafeArea();
  useOpen(refreshChatCount);
  useUnreadWhileShown();
  return (
    <>
      <View style={{ height: top }} />
      <PerAccount>
        <Mine />
      </PerAccount>
    </>
  );
}

function Mine() {
  // The session's copy is there at once.
  const user = useCurrentUser() ?? nobody;
  const { value: fresh } = useLoaded(() => Api.userProfile(), User.parseJson, { everyShow: true });
  useEffect(() => fresh && storeOwnProfile(fresh), [fresh]);
  const { value: profession } = useLoaded(
    () => (user.id ? Api.userProfession({ userId: user.id }) : undefined),
    ProfessionInfo.parseJson,
    { everyShow: true, key: user.id },
  );

  return (
    <PageScroll contentContainerStyle={styles.content}>
      <MineHeader user={user} profession={profession} />
      <CertificationBanner />
      <RecruitCards user={user} profession={profession} />
      <WalletCard />
      <QA />
      <MySource />
      <Others />
      <GroupTiles userId={user.id} />
      <MyCourse />
    </PageScroll>
  );
}

function startCertification() {
  store.dispatch(professionActions.inputActionAfterCard(AfterCertification.backToComposer));
  open('/pages/profession/index');
}

function CertificationBanner() {
  if (useCurrentUser()?.hasProfession) return null;
  return (
    <TileRow>
      <Tile
        icon="identification-card-duotone"
        title="完成职业认证"
        caption="认证后可发布内容、关注和私信同行"
        pill="去认证"
        onPress={startCertification}
      />
    </TileRow>
  );
}

const styles = createStyles({
  content: { paddingBottom: space.card, backgroundColor: color.ground },
});
