import { useState } from 'react';
import { Animated, View } from 'react-native';

import { color } from '@/base/tokens';
import { useBarHeight } from '@/components/NavigationBar';
import { useQrCard } from '@/components/QrCard/useQrCard';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { User, userListUpdated } from '@/models/User';
import { actionSheet } from '@/platform/dialogs';
import { defineEvent, useEvent } from '@/platform/events';
import { host } from '@/platform/host';
import { open, pageAddress, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useBriefRefreshing } from '@/ui/CollapsibleTabs';
import { qrLink } from '@/utils/links/handleUrl';

import { MemberBar } from './home/MemberBar';
import { MemberHeader, pictureOf } from './home/MemberHeader';
import { ALL_POSTS_TAB, MEMBER_TABS, MemberPosts } from './home/MemberPosts';
import { useMember } from './home/useMember';
import { STAR_MARK } from './marks/useMarks';

const nobody = new User();

function shareToWechat(member: User) {
  host.wechatShareMiniApp({
    title: `@${member.nickName}`,
    thumbImageUrl: pictureOf(member),
    path: pageAddress('/pages/tabbar/home', { type: 'person', id: member.id }),
  });
}

async function openMoreSheet(member: User) {
  const chosen = await actionSheet([
    { label: '分享主页到微信', act: () => shareToWechat(member) },
    { label: '投诉/举报', act: () => open('/pages/feedback/index', { userId: member.id }) },
  ]);
  chosen?.act();
}

/** The page of the member whom `userId` names, or the own one. */
export default function MemberPage() {
  const { userId = '', tabIndex } = useQuery<'/pages/person/mineDetails'>();
  const { member = nobody, needMember, reload, ...header } = useMember(userId);
  const [scrolled] = useState(() => new Animated.Value(0));
  const [reloadAsked] = useState(() => defineEvent('reloadAsked'));
  const [refreshing, showRefreshing] = useBriefRefreshing();
  const barHeight = useBarHeight();

  const seesAllPosts = header.isOwn && member.hasFullAccountRight && member.personal_auth !== STAR_MARK;
  const tabs = seesAllPosts ? [...MEMBER_TABS, ALL_POSTS_TAB] : MEMBER_TABS;
  const [chosenTab, setChosenTab] = useState(Number(tabIndex));
  const currentTab = tabs[chosenTab] ? chosenTab : 0;

  const ownAddress = pageAddress('/pages/person/mineDetails', { userId: userId || member.id });
  const [showQrCard, qrCard] = useQrCard(() => Api.generateCommonQr({ info: qrLink(ownAddress) }), {
    name: member.nickName,
    iconUrl: pictureOf(member),
    label: '主页二维码',
    hint: '长按识别二维码，查看主页',
  });
  useEvent(userListUpdated, () => header.isOwn && reloadAsked.tell());

  function pullDown() {
    showRefreshing();
    reload();
    reloadAsked.tell();
  }

  function renderTab(index: number) {
    const tab = tabs[index];
    return (
      tab && (
        <MemberPosts
          tab={tab}
          userId={userId}
          isOwn={header.isOwn}
          isCurrent={index === currentTab}
          reloadAsked={reloadAsked}
        />
      )
    );
  }

  async function openMore() {
    const needed = await needMember();
    if (needed) await openMoreSheet(needed);
  }

  return (
    <>
      {member !== nobody ? (
        <TitledTabs
          titles={tabs.map(({ title }) => title)}
          index={currentTab}
          onIndexChange={setChosenTab}
          renderPage={renderTab}
          header={<MemberHeader {...header} member={member} scrolled={scrolled} />}
          pinnedHeight={barHeight}
          scrolled={scrolled}
          refreshing={refreshing}
          onRefresh={pullDown}
        />
      ) : (
        <View style={{ height: barHeight, backgroundColor: color.tealDeep }} />
      )}
      <MemberBar
        title={member.nickName}
        scrolled={scrolled}
        onQrcode={async () => (await needMember()) && showQrCard()}
        onMore={openMore}
      />
      {qrCard}
    </>
  );
}
