import { useRef } from 'react';

import { shadow } from '@/base/tokens';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { TabStrip } from '@/components/TabStrip';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { usePage, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { VE } from '@/platform/storage';
import { Button } from '@/ui/Button';
import { CollapsibleTabs, type CollapsibleTabsHandle, useBriefRefreshing } from '@/ui/CollapsibleTabs';

import { useMessagesBadge } from './badge/useMessagesBadge';
import { chooseKindThenCircle, QUESTION } from './publishing/choices';
import { PostsTabs, useDepartmentCircles, useKinds } from './publishing/lists';
import { ChipList } from './questionFeeds/ChipList';
import { FirstChipHeader } from './questionFeeds/FirstChipHeader';
import { SearchRow } from './questionFeeds/SearchRow';
import { useChipFeeds } from './questionFeeds/useChipFeeds';
import { usePushedPost } from './questionFeeds/usePushedPost';

const FIRST_CHIP = 0;
const INSERT_AFTER_MS = 500;
const SCROLL_UP_AFTER_MS = 100;

/** The community's questions and answers, by category. */
export default function QuestionAnswerPage() {
  const page = usePage();
  const [checkCertified] = useCardGuide({ guide: 'hosted' });
  const tabs = useRef<CollapsibleTabsHandle>(null);
  const [refreshing, showRefreshing] = useBriefRefreshing();
  const chipFeeds = useChipFeeds();
  const { chips, current, select, putFirst } = chipFeeds;
  const kinds = useKinds(PostsTabs.question);
  const departments = useDepartmentCircles();

  const scrollUp = () => tabs.current?.scrollToTop(FIRST_CHIP);

  const pinned = usePushedPost(chips.length > 0, () => {
    select(FIRST_CHIP);
    scrollUp();
  });
  usePostEvents(Post, {
    created(post) {
      select(FIRST_CHIP);
      page.later(INSERT_AFTER_MS, () => {
        putFirst(post);
        page.later(SCROLL_UP_AFTER_MS, scrollUp);
      });
    },
  });

  useShow(() => VE.setStorageSync('isShownCircleTip', true));
  useMessagesBadge();

  function pullDown() {
    showRefreshing();
    for (const list of [chipFeeds, kinds, departments]) void list.reload();
  }

  const ask = () => checkCertified() && chooseKindThenCircle(page, QUESTION, kinds, departments);

  function renderChip(chip: number) {
    const list = { feed: chips[chip]?.feed, isCurrent: chip === current };
    if (chip !== FIRST_CHIP) return <ChipList {...list} />;
    return <ChipList {...list} header={<FirstChipHeader />} pinned={pinned} />;
  }

  return (
    <>
      <SearchRow />
      <CollapsibleTabs
        ref={tabs}
        // Without chips there is still a list, which can be pulled down to ask for them again.
        count={Math.max(1, chips.length)}
        index={current}
        onIndexChange={select}
        renderBar={(position) => (
          <TabStrip
            scroll
            titles={chips.map(({ title }) => title)}
            titleFontSize={28}
            current={current}
            position={position}
            onChange={select}
          />
        )}
        renderPage={renderChip}
        refreshing={refreshing}
        onRefresh={pullDown}
      />
      <Button title="提个问题" icon="question" size={34} onPress={ask} style={styles.ask} />
    </>
  );
}

const styles = createStyles({
  ask: {
    position: 'absolute',
    right: 13,
    bottom: 72,
    width: 114,
    height: 35,
    paddingHorizontal: 0,
    boxShadow: shadow.floatAct,
  },
});
