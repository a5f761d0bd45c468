import { useRef } from 'react';

import { NavigationBar } from '@/components/NavigationBar';
import { TabPostList, usePostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import { TabConfig } from '@/models/TabConfig';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { BackToTopButton, useFarDown } from '@/ui/BackToTopButton';
import type { CollapsibleTabsHandle } from '@/ui/CollapsibleTabs';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';
import { postsIn } from '@/utils/posts/postFeed';

const ALL_CIRCLES = '0';
/** The `type` of the tab that takes the pushed questions when the query names none. */
const USUAL_TAB = '1';

const hasType = (tab: TabConfig, type: string) => Number(tab.type) === Number(type);

/** A `tabId` that names a tab wins over `initPage`. */
function openingTab(tabs: readonly TabConfig[], tabId = '', initPage = '') {
  const named = tabId ? tabs.findIndex((tab) => hasType(tab, tabId)) : -1;
  return named >= 0 ? named : Number.parseInt(initPage, 10);
}

export default function InviteAnswerPage() {
  const query = useQuery<'/pages/circle/invite-answer'>();
  const circleId = query.circleId || ALL_CIRCLES;
  const tabs = useRows(() => Api.inviteTab({ check_info_id: circleId }), TabConfig.parseJson);
  const pushed = usePushedQuestions(query.postId);

  const lists = useRef<CollapsibleTabsHandle>(null);

  const { isFarDown, onScrollRest } = useFarDown();

  function renderTab(index: number) {
    const tab = tabs[index];
    if (!tab) return null;
    const takesPushed = hasType(tab, query.tabId || USUAL_TAB);
    return <Questions circleId={circleId} type={tab.type} pinned={takesPushed ? pushed : undefined} />;
  }

  return (
    <>
      <NavigationBar title="回答问题" />
      {tabs.length > 0 && (
        <TitledTabs
          ref={lists}
          titles={tabs.map(({ title }) => title)}
          strip={{ scroll: true }}
          opensOn={openingTab(tabs, query.tabId, query.initPage)}
          renderPage={renderTab}
          onScrollRest={onScrollRest}
        />
      )}
      <BackToTopButton
        visible={isFarDown}
        place={{ right: 9, bottom: 70 }}
        onPress={() => lists.current?.scrollToTop()}
      />
    </>
  );
}

/** The questions that a push notification named. */
function usePushedQuestions(questionIds = '') {
  const { value, update } = useLoaded(
    () => (questionIds ? Api.pushQuestion({ questionIds }) : undefined),
    postsIn,
    { followsChanges: 'all' },
  );
  usePostEvents(Post, inList(update));
  return value;
}

function Questions({ circleId, type, pinned }: { circleId: string; type: string; pinned?: Post[] }) {
  const questions = usePostList({
    requestMethod: Api.tabPost,
    requestData: { type, check_info_id: circleId },
  });
  return <TabPostList loader={questions} pinned={pinned} />;
}
