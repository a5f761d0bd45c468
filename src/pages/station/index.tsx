/*
 * Decides whether a station is shown here or handed to the circle home, and builds the page for
 * those that stay. The tabs come from the server, and the current tab's `type` picks both the
 * request and the way cards are drawn. Tab state, posts and waiting questions live in `Station`,
 * which passes them down to one list whose header holds everything above the posts. A newly
 * created post either refreshes the current tab or moves the page to the tab that shows it.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { PostItem } from '@/components/PostItem';
import { TabStrip } from '@/components/TabStrip';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { TabConfig } from '@/models/TabConfig';
import { replace, useQuery, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';
import { useRows } from '@/utils/loading/useRows';

import { useCircle } from '../circle/home/useCircle';
import { TabKind, useCurrentTab } from '../circle/home/useCircleTabs';
import { isNewIn } from '../circle/lists/isNewIn';
import { useTabPosts } from '../circle/lists/useTabPosts';
import { useWaitingQuestions, WaitingQuestions } from '../circle/questions/WaitingQuestions';
import { PulledPostList } from './home/PulledPostList';
import { StationButtons } from './home/StationButtons';
import { StationHeader } from './home/StationHeader';

/** These stations have moved to the circle home. */
const FORWARDED = ['1', '4', '7'];

/**
 * A string, since a tab's `type` is compared with it strictly. The numeric keys in `CARDS` are
 * strings at run time as well, so both lookups work alike.
 */
const QUESTIONS = '3';

/** By a tab's `type`: how its cards are drawn. A tab of any other type shows nothing. */
const CARDS: Record<string, { inCircle: boolean }> = {
  [QUESTIONS]: { inCircle: false },
  17: { inCircle: false },
  2: { inCircle: true },
  4: { inCircle: true },
  5: { inCircle: true },
};

/** Where the server puts the tabs that show what has just been published. */
const TabIndex = { questions: 1, newest: 3 } as const;

/**
 * The choice is made between two components so that the hooks of `Station`, and with them its
 * requests, never run for a forwarded station.
 */
export default function StationHomePage() {
  const query = useQuery<'/pages/station/index'>();
  // A missing or empty `topicType` becomes '1', which is in `FORWARDED`, so such a visit ends at
  // the circle home.
  const topicType = query.topicType || '1';
  return FORWARDED.includes(topicType) ? (
    <Forward topicType={topicType} />
  ) : (
    <Station topicType={topicType} tabId={query.tabId} />
  );
}

/**
 * It replaces this page instead of opening another on top, so going back does not return here and
 * forward once more.
 */
function Forward({ topicType }: { topicType: string }) {
  useShow(() => replace('/pages/circle/index', { topicType }));
  return null;
}

function Station({ topicType, tabId }: { topicType: string; tabId?: string }) {
  const circle = useCircle(topicType, { kind: 'station', isForComposers: true });
  const tabs = useRows(() => Api.homeTabList({ type: TabKind.station, id: topicType }), TabConfig.parseJson);
  const questions = useWaitingQuestions(topicType);

  const [currentTab, setCurrentTab] = useCurrentTab(tabs, tabId);
  // `undefined` while the tabs are still loading, or when the index lies beyond them.
  const type = tabs[currentTab]?.type;
  const card = type === undefined ? undefined : CARDS[type];
  // The key is the tab's index, held back until its `type` is known, so that no list is requested
  // without one.
  const posts = useTabPosts(type === undefined ? undefined : currentTab, (page) =>
    Api.hotStationPostList({ page, type, check_type: topicType }),
  );

  // A question belongs to index 1, any other post to index 3. With tab 3 current, a new plain post
  // reloads the list in place; with tab 0 current, it switches to 3. If the server sent only three
  // tabs, `tabs[3]` is missing and the page stays where it is.
  usePostEvents(Post, {
    created(post) {
      if (!isNewIn(topicType, post)) return;
      const index = post.isQuestion ? TabIndex.questions : TabIndex.newest;
      if (index === currentTab) posts.getData('refresh');
      else if (tabs[index]) setCurrentTab(index);
    },
  });

  // For a type without an entry in `CARDS` the rows are emptied but the rest of the loader is
  // kept, so the pull-down still works.
  return (
    <>
      <PulledPostList
        loader={card ? posts : { ...posts, data: [] }}
        endsWithResponse
        renderPost={(post) => <PostItem post={post} inCircle={card?.inCircle} />}
        header={
          <View>
            <StationHeader circle={circle} />
            <TabStrip
              titles={tabs.map(({ title }) => title)}
              current={currentTab}
              titleFontSize={26}
              titleFontSizeActive={32}
              onChange={setCurrentTab}
            />
            {type === QUESTIONS && (
              <WaitingQuestions
                title="医考问答"
                questions={questions}
                config={circle.config}
                moreComponent={<AskPill />}
              />
            )}
          </View>
        }
      />
      <StationButtons circle={circle} />
    </>
  );
}

/**
 * It has no press handler of its own; it is only the look of the link in the questions' header.
 */
function AskPill() {
  return (
    <View style={styles.pill}>
      <Text variant="micro" color="white" weight="600">
        我要提问
      </Text>
      <Icon name="caret-right-bold" size={10} color="white" />
    </View>
  );
}

const styles = createStyles({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderRadius: radius.pill,
    backgroundColor: color.actText,
  },
});
