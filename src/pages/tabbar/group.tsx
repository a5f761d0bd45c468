/*
 * Shows two pages side by side: the member's own groups with their feed, and the groups to
 * discover. The index state is shared by the bar, the swiping, the "find a group" link and the
 * loader of joined groups, which turns to discovery when there are none. A pull-down reloads the
 * joined groups directly and informs the rest of the tab through two events, first the refresh and
 * a second later its end.
 */
import { useRef, useState } from 'react';
import { type Animated, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { LeftComponent, RightComponent } from '@/components/BarButtons';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { PostItem } from '@/components/PostItem';
import { TabPostList } from '@/components/PostList';
import { TabStrip } from '@/components/TabStrip';
import { useTabsInHeader } from '@/components/TabStrip/useTabsInHeader';
import { GroupListItem } from '@/models/GroupListItem';
import type { Post } from '@/models/Post';
import { User } from '@/models/User';
import { open, usePage, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { AfterCertification } from '@/store/profession';
import { BackToTopButton, useFarDown } from '@/ui/BackToTopButton';
import { CollapsibleTabs, type CollapsibleTabsHandle, useBriefRefreshing } from '@/ui/CollapsibleTabs';
import { useLoaded } from '@/utils/loading/useLoaded';

import { groupTabRefresh, groupTabRefreshDone } from '../group/tab/events';
import { GroupRecommend } from '../group/tab/GroupRecommend';
import { MyHead } from '../group/tab/MyHead';
import { useGroupFeed } from '../group/tab/useGroupFeed';

const TITLES = ['我的小组', '发现小组'];
const OWN = 0;
const DISCOVERY = 1;
const REFRESH_DONE_MS = 1000;

/**
 * Kept outside the component so that the list gets the same function at each render.
 */
const renderPost = (post: Post) => <PostItem post={post} inHomePage />;

/** The member's groups with their feed, beside the groups that there are to discover. */
export default function GroupTabPage() {
  const page = usePage();
  const { defaultPage = '' } = useQuery<'/pages/tabbar/group'>();
  // Only a number that parses to 1 opens discovery. "0", "7" and a missing parameter, which parses
  // to NaN, all lead to the member's own groups.
  const [index, setIndex] = useState(Number.parseInt(defaultPage, 10) === DISCOVERY ? DISCOVERY : OWN);
  // Until the first response the list is empty without any turn to discovery, because the callback
  // runs on a response and not on the default value. As the groups load at every show, a member
  // without groups is taken to discovery again at each return.
  const { value: groups = [], reload: reloadGroups } = useJoinedGroups(() => setIndex(DISCOVERY));
  const feed = useGroupFeed();
  const [refreshing, showRefreshing] = useBriefRefreshing();
  const [checkCertified, cardGuide] = useCardGuide({
    guide: 'modal',
    actionType: AfterCertification.backToComposer,
  });

  const tabs = useRef<CollapsibleTabsHandle>(null);
  const { isFarDown, onScrollRest, forgetFarDown } = useFarDown(index);

  // The end of the refresh is announced after a fixed 1000 ms and does not wait for the groups or
  // the feed. Listeners to the second event therefore cannot take it as a sign that the data has
  // arrived.
  function pullDown() {
    showRefreshing();
    void reloadGroups();
    groupTabRefresh.tell();
    page.later(REFRESH_DONE_MS, groupTabRefreshDone.tell);
  }

  // The ref is null until the tabs are mounted, hence the optional call. The far-down mark is
  // dropped at once and not left to the next report of a scroll that has come to rest.
  function scrollToTop() {
    tabs.current?.scrollToTop();
    forgetFarDown();
  }

  // The hook wraps the groups and the switch of list type into props that are spread into the
  // feed's list below. Creating a group needs certification first; finding one only changes the
  // tab and needs no check.
  const head = useTabsInHeader(
    <MyHead
      groups={groups}
      listType={feed.listType}
      onChangeListType={feed.switchTo}
      onClickCreateGroup={() => checkCertified() && open('/pages/group/edit')}
      onClickFindGroup={() => setIndex(DISCOVERY)}
    />,
  );
  const ownGroups = (
    <TabPostList
      loader={feed.posts}
      renderPost={renderPost}
      {...head}
      empty={null}
      onEndReachedThreshold={0.2}
    />
  );

  return (
    <>
      <CollapsibleTabs
        ref={tabs}
        count={TITLES.length}
        index={index}
        onIndexChange={setIndex}
        renderBar={(position) => <Bar index={index} position={position} onChange={setIndex} />}
        renderPage={(shown) => (shown === OWN ? ownGroups : <GroupRecommend />)}
        refreshing={refreshing}
        refreshesWordless
        onRefresh={pullDown}
        onScrollRest={onScrollRest}
      />
      <BackToTopButton visible={isFarDown} onPress={scrollToTop} place={{ bottom: 50, right: 6 }} />
      {cardGuide}
    </>
  );
}

/** Loads at every show. `onNone` is called for each response that lists no group. */
function useJoinedGroups(onNone: () => void) {
  // The callback sits in the reading of the response, so it sees the parsed rows of that very
  // response and not the state of an earlier one.
  function read(data: unknown) {
    const groups = rowsAs(GroupListItem.parseJson)(data);
    if (groups.length === 0) onNone();
    return groups;
  }

  // The user id is read when the request is made, not when the hook is first called, so a reload
  // asks for whoever is signed in by then.
  return useLoaded(() => Api.myCircleList({ userId: User.currentUser?.id }), read, { everyShow: true });
}

interface BarProps {
  index: number;
  position: Animated.Value;
  onChange: (index: number) => void;
}

/**
 * The safe-area inset is padding inside the bar and not a margin above it, so the bar itself
 * reaches to the top edge.
 */
function Bar({ index, position, onChange }: BarProps) {
  return (
    <View style={[styles.bar, { paddingTop: useSafeArea().top }]}>
      <LeftComponent />
      <TabStrip
        titles={TITLES}
        current={index}
        position={position}
        onChange={onChange}
        width={468}
        containerStyle={styles.strip}
      />
      <RightComponent searchPress={() => open('/pages/search/search-group')} />
    </View>
  );
}

/**
 * The bar draws the hairline across the full width. The strip's own line is set to 0, or a second
 * one would show under the titles.
 */
const styles = createStyles({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  strip: { borderBottomWidth: 0 },
});
