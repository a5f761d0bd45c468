/*
 * Builds the older station home, whose four tabs are fixed in the code and not sent by the server.
 * `useOlderTabs` holds the tab and the question pill, and its `listKey` tells `useTabPosts` which
 * list is meant. The questions tab has its own request, while the others share one that differs by
 * type. The actions hook supplies joining, composing and checking in, and its two elements must be
 * rendered for their prompts to show.
 */
import { View } from 'react-native';

import { AuthButton } from '@/components/AuthButton';
import { PostCard } from '@/components/PostItem/PostCard';
import { TabStrip } from '@/components/TabStrip';
import type { CheckInStatus } from '@/models/CheckInStatus';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { usePushRequest } from '@/utils/notifications/usePushRequest';

import { useCheckInStatus } from '../circle/checkIn/useCheckInStatus';
import { FloatingBack } from '../circle/header/headerParts';
import { type Circle, shareStation, useCircle } from '../circle/home/useCircle';
import { isNewIn } from '../circle/lists/isNewIn';
import { useTabPosts } from '../circle/lists/useTabPosts';
import { AskButton, CheckInButton, JoinButton } from '../circle/olderHome/buttons';
import {
  askForQuestions,
  LIST_TYPES,
  QuestionPills,
  Tab,
  TabRow,
  useOlderTabs,
} from '../circle/olderHome/tabs';
import { useOlderActions } from '../circle/olderHome/useOlderActions';
import { PulledPostList } from './home/PulledPostList';
import { StationTop } from './olderHome/StationTop';

/**
 * The order matters: the strip reports a position, which goes straight to `tabs.setTab` and is
 * compared with the values of `Tab`.
 */
const TITLES = ['推荐', '问答', '热门', '最新'];

export default function OlderStationHomePage() {
  const topicType = useQuery<'/pages/station/old-index'>().topicType || '1';
  const circle = useCircle(topicType, { kind: 'station' });
  const status = useCheckInStatus(topicType);
  const actions = useOlderActions(circle);

  const tabs = useOlderTabs();
  const { tab, pill } = tabs;
  // This one tab is drawn as cards in two columns; the others use rows in a single column.
  const showsTiles = tab === Tab.third;
  // Both `tab` and `pill` shape the request, so a change of either has to be reflected in
  // `listKey`.
  const posts = useTabPosts(tabs.listKey, (page) =>
    tab === Tab.questions
      ? askForQuestions(pill, { page, check_type: topicType })
      : Api.hotStationPostList({ page, type: LIST_TYPES[tab], check_type: topicType }),
  );
  usePostEvents(Post, {
    // Posts made for another station are ignored. A question leads to the questions tab through
    // `showNewQuestions`, any other post to the newest.
    created(post) {
      if (!isNewIn(topicType, post)) return;
      if (post.isQuestion) tabs.showNewQuestions();
      else tabs.setTab(Tab.newest);
      // For a list that is current already; any other begins anew.
      posts.getData('refresh');
    },
  });

  return (
    <>
      <PulledPostList
        loader={posts}
        columns={showsTiles ? 2 : 1}
        renderPost={(post) =>
          showsTiles ? <PostCard post={post} /> : <TabRow post={post} tab={tab} pill={pill} />
        }
        header={
          <View>
            <StationTop
              circle={circle}
              countDownDays={status.countDownDays}
              onJoin={actions.joinFromHeader}
            />
            <TabStrip titles={TITLES} current={tab} onChange={tabs.setTab} />
            <QuestionPills tabs={tabs} />
          </View>
        }
      />
      <FloatingBack />
      {circle.isMember && <AskButton onPress={() => actions.compose({ isQuestion: 1, topicType })} />}
      {circle.mayJoin && <JoinButton onPress={actions.join} />}
      <CheckIn
        circle={circle}
        status={status}
        onCheckIn={() => actions.checkIn({ isDaka: 1, dakaType: topicType })}
      />
      {actions.cardGuide}
      {actions.redPacket}
    </>
  );
}

interface CheckInProps {
  circle: Circle;
  status: CheckInStatus;
  onCheckIn: () => unknown;
}

/** The day's first check-in, a second one by an accelerate card, or the word that all is done. */
function CheckIn({ circle, status, onCheckIn }: CheckInProps) {
  // Called here and not inside `stage`, because a hook must run on each render whichever branch is
  // taken.
  const withPushRequest = usePushRequest({ templateIds: [] });
  const { isMember, mayJoin } = circle;

  // The first match wins, so the order is part of the rule. A member who has not checked in sees
  // the red packet button even when a card could be used. A member who has checked in, holds 2
  // cards, has used none and cannot use one now matches nothing: `cardCount` is not 0 and
  // `hasUsedCard` is false, so no button shows.
  function stage() {
    if (isMember && !status.hasCheckedIn)
      return { title: '打卡领红包', icon: 'gift', onPress: onCheckIn } as const;
    // The same check-in as the first, but wrapped in the push request.
    if (isMember && status.canUseCard) return { title: '使用1张加速卡', onPress: withPushRequest(onCheckIn) };
    // Membership is not asked for here, so someone who has checked in can invite friends without
    // being a member.
    if (status.hasCheckedIn && (status.cardCount === 0 || status.hasUsedCard))
      return { title: '已打卡，邀请好友', icon: 'share-fat', onPress: () => shareStation(circle) } as const;
    return undefined;
  }

  // `isRaised` follows `mayJoin`, the same condition that shows the join button on this page.
  const button = stage();
  return (
    button && (
      <CheckInButton {...button} isRaised={mayJoin}>
        <AuthButton />
      </CheckInButton>
    )
  );
}
