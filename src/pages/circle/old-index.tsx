import { View } from 'react-native';

import { BarIcon } from '@/components/NavigationBar';
import { PagedList } from '@/components/PagedList';
import { postItemType } from '@/components/PostItem';
import { TabStrip } from '@/components/TabStrip';
import { useTabsInHeader } from '@/components/TabStrip/useTabsInHeader';
import type { Post } from '@/models/Post';
import { Topic } from '@/models/Topic';
import { usePageScroll, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { useCheckInStatus } from './checkIn/useCheckInStatus';
import { FloatingBack, MemberCount } from './header/headerParts';
import { type Circle, useCircle } from './home/useCircle';
import { EndRoom } from './lists/footers';
import { AskButton, CheckInButton, JoinButton } from './olderHome/buttons';
import { EntryGrid, EntryType, openEntry } from './olderHome/EntryGrid';
import { NewQuestionsTip } from './olderHome/NewQuestionsTip';
import { OlderHeader } from './olderHome/OlderHeader';
import { QuestionPills, Tab, TabRow, useOlderTabs } from './olderHome/tabs';
import { HotTopics, NewTopicCard } from './olderHome/topics';
import { useCircleLists } from './olderHome/useCircleLists';
import { type OlderActions, useOlderActions } from './olderHome/useOlderActions';

const TITLES = ['推荐', '问答', '话题', '最新'];

export default function OlderCircleHomePage() {
  const topicType = useQuery<'/pages/circle/old-index'>().topicType || '9';
  const circle = useCircle(topicType, { kind: 'circle' });
  const checkIns = useCheckInStatus(topicType, circle.station);
  const actions = useOlderActions(circle);
  const tabs = useOlderTabs();
  const { hotTopics, list } = useCircleLists(circle, tabs);
  const { tab, pill } = tabs;

  const header = useTabsInHeader(
    circle.station && (
      <View>
        <Top circle={circle} days={checkIns.days} onJoin={actions.joinFromHeader} />
        {hotTopics && <HotTopics topics={hotTopics} onMore={() => tabs.setTab(Tab.third)} />}
        <View style={styles.strip}>
          <TabStrip
            titles={TITLES}
            current={tab}
            titleFontSize={26}
            titleFontSizeActive={32}
            indicatorColor="#00BAFF"
            onChange={tabs.setTab}
          />
          <NewQuestionsTip count={circle.config.newQuestionCount} tabs={tabs} />
        </View>
        <QuestionPills tabs={tabs} />
      </View>
    ),
  );

  return (
    <>
      <PagedList<Post | Topic>
        {...usePageScroll()}
        loader={list}
        {...header}
        renderItem={(row) =>
          row instanceof Topic ? <NewTopicCard post={row} /> : <TabRow post={row} tab={tab} pill={pill} />
        }
        getItemType={(row) => (row instanceof Topic ? 'topic' : postItemType(row))}
        pullDown={false}
        empty={null}
        footer={<EndRoom />}
      />
      <FloatingBack />
      {circle.station && <Buttons circle={circle} hasCheckedIn={checkIns.hasCheckedIn} actions={actions} />}
      {actions.cardGuide}
      {actions.redPacket}
    </>
  );
}

function Top({ circle, days, onJoin }: { circle: Circle; days: number; onJoin: () => void }) {
  const { config, members, isMember, mayJoin } = circle;
  const share = () => circle.share(({ shareImage }) => ({ thumbImageUrl: shareImage }));
  return (
    <>
      <OlderHeader config={config} action={<BarIcon label="分享小组" icon="share-fat" onPress={share} />}>
        <MemberCount members={members} />
        <View style={styles.membership}>
          {mayJoin && <Button title="加入小组" kind="tealOutline" size={28} onPress={onJoin} />}
          {isMember && days > 0 && (
            <Text variant="small" color="tealText" weight="600">{`已打卡${days}天`}</Text>
          )}
        </View>
      </OlderHeader>
      <EntryGrid
        entries={config.items}
        isDrawn={({ type }) => type === EntryType.link || type === EntryType.label}
        onPress={(entry) => entry.type === EntryType.link && openEntry(entry)}
      />
    </>
  );
}

interface ButtonsProps {
  circle: Circle;
  hasCheckedIn: boolean;
  actions: OlderActions;
}

function Buttons({ circle, hasCheckedIn, actions }: ButtonsProps) {
  const { topicType, config, station, isMember, mayJoin } = circle;
  if (!isMember) return mayJoin && <JoinButton onPress={actions.join} />;

  const post = { isDaka: 1, circleId: topicType, isDeskCircle: config.isDepartment ? 1 : 0 };
  return (
    <>
      {hasCheckedIn ? (
        <CheckInButton
          title="发个动态"
          icon="note-pencil"
          onPress={() => actions.compose({ ...post, dakaType: station?.dakaType })}
        />
      ) : (
        <CheckInButton
          title="打卡领红包"
          icon="gift"
          onPress={() => actions.checkIn({ ...post, dakaType: topicType })}
        />
      )}
      <AskButton onPress={() => actions.compose({ isQuestion: 1, circleId: config.creatorId, topicType })} />
    </>
  );
}

const styles = createStyles({
  // Room for the tip, which takes taps only inside its parent.
  strip: { paddingTop: 8 },
  membership: { marginLeft: 'auto' },
});
