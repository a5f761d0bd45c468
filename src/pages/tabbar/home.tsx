/*
 * Joins the feeds, the sections between them and the floating controls into the home page. The
 * feeds object owns the current tab: taps on the strip and swipes both go to feeds.select, and the
 * new index comes back through useObserved. Feeds and sections share one top-down object, while
 * the question feeds stand on their own. A pull-down passes through this page, which decides what
 * to reload.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { TabStrip } from '@/components/TabStrip';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { usePage } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { BackToTopButton, useFarDown } from '@/ui/BackToTopButton';
import { CollapsibleTabs, type CollapsibleTabsHandle, useBriefRefreshing } from '@/ui/CollapsibleTabs';
import { useAccountKey } from '@/utils/account/useAccountKey';

import { LiveRoomEntry } from './homeControls/LiveRoomEntry';
import { PublishButton } from './homeControls/PublishButton';
import { SearchHeader } from './homeControls/SearchHeader';
import { TestBankHint } from './homeControls/TestBankHint';
import { useAppChecks } from './homeControls/useAppChecks';
import { useUnreadCounters } from './homeControls/useUnreadCounters';
import { FollowFeed } from './homeFeeds/FollowFeed';
import { HomeQATab } from './homeFeeds/HomeQATab';
import { HOME_TABS, HomeTab } from './homeFeeds/homeTabs';
import { RecommendFeed } from './homeFeeds/RecommendFeed';
import { useHomeFeeds } from './homeFeeds/useHomeFeeds';
import { createTopDown } from './homeSections/createTopDown';
import { useHomeSections } from './homeSections/useHomeSections';
import { useChipFeeds } from './questionFeeds/useChipFeeds';

const TITLES = HOME_TABS.map(({ title }) => title);
const SCROLL_UP_AFTER_MS = 200;

/**
 * The account is the key of Home, so a change of member discards all feeds, sections and refs and
 * builds them anew. The app checks are called above that key and are not restarted by it.
 */
export default function HomePage() {
  const account = useAccountKey();
  useAppChecks();
  return <Home key={account} />;
}

function Home() {
  const page = usePage();
  const tabs = useRef<CollapsibleTabsHandle>(null);
  const [refreshing, showRefreshing] = useBriefRefreshing();

  // The function itself is given to useState, which calls it once. Both hooks below must get the
  // same object for as long as the page lives; a new one at each render would break the tie
  // between them.
  const [inPlace] = useState(createTopDown);
  // The spinner is shown first, and the recommended feed is scrolled up 200 ms later. The ref is
  // read only then, when the tabs may have been mounted or have gone.
  const feeds = useHomeFeeds(inPlace, () => {
    showRefreshing();
    page.later(SCROLL_UP_AFTER_MS, () => tabs.current?.scrollToTop(HomeTab.recommend));
  });
  const sections = useHomeSections(inPlace);
  const chipFeeds = useChipFeeds();
  // Posts of other kinds are ignored here, as the chip feeds hold questions.
  usePostEvents(Post, { created: (post) => post.isQuestion && chipFeeds.putFirst(post) });
  useUnreadCounters();

  const currentTab = useObserved(feeds.currentTab);
  // Until the tabs are known the strip gets no titles, while the pager below already has all its
  // pages. The index stays valid throughout, because the count comes from HOME_TABS.
  const hasTabs = useObserved(feeds.tabs).value;
  const { isFarDown, onScrollRest } = useFarDown(currentTab);

  // The question feeds are reloaded only when their tab is open, the documents from each tab.
  // Nothing is awaited, so the spinner does not tell when the reloads are done.
  function pullDown() {
    showRefreshing();
    void feeds.pullDown();
    if (currentTab === HomeTab.questions) void chipFeeds.reload();
    void sections.documents.reload();
  }

  // Any index other than the first two cases falls through to the questions, so a further tab in
  // HOME_TABS needs its own case here.
  function renderFeed(tab: number) {
    if (tab === HomeTab.follow) return <FollowFeed feeds={feeds} />;
    if (tab === HomeTab.recommend) return <RecommendFeed feeds={feeds} sections={sections} />;
    return <HomeQATab chipFeeds={chipFeeds} sections={sections} />;
  }

  return (
    <>
      <SearchHeader />
      <CollapsibleTabs
        ref={tabs}
        count={HOME_TABS.length}
        index={currentTab}
        onIndexChange={feeds.select}
        renderBar={(position) => (
          <TabStrip
            scroll
            titles={hasTabs ? TITLES : []}
            titleFontSizeActive={32}
            current={currentTab}
            position={position}
            onChange={feeds.select}
          />
        )}
        renderPage={renderFeed}
        refreshing={refreshing}
        onRefresh={pullDown}
        onScrollRest={onScrollRest}
      />
      <View style={styles.floating}>
        <BackToTopButton visible={isFarDown} onPress={() => tabs.current?.scrollToTop()} />
        <LiveRoomEntry />
      </View>
      <PublishButton />
      <TestBankHint />
    </>
  );
}

const styles = createStyles({
  // One above the other, so that the way to the top never covers the live room.
  floating: {
    position: 'absolute',
    right: 6,
    bottom: 116,
    alignItems: 'flex-end',
    pointerEvents: 'box-none',
  },
});
