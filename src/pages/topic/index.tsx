import { useState } from 'react';
import { View } from 'react-native';

import { queryStr2Json } from '@/base/query';
import { NavigationBar } from '@/components/NavigationBar';
import { PostItem } from '@/components/PostItem';
import { PostList } from '@/components/PostList';
import { TabStrip } from '@/components/TabStrip';
import { useTabsInHeader } from '@/components/TabStrip/useTabsInHeader';
import { useTopic, useTopicPosts } from '@/components/TopicPosts';
import type { Post } from '@/models/Post';
import { TopicPostRule } from '@/models/TopicPostRule';
import { User } from '@/models/User';
import { open, useQuery } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';
import { RoundButton } from '@/ui/FloatingButton';
import { chooseMediumAndCompose } from '@/utils/posts/chooseMedium';

import { TopicHeader } from './parts/TopicHeader';

const DEFAULT_TOPIC_ID = '135';
const TITLES = ['热门', '精选', '最新'];
/** Scrolled further, the header slides under the bar, which then needs a ground of its own. */
const SOLID_BAR_FROM = 50;

const renderPost = (post: Post) => <PostItem post={post} adminMenuType="topic" />;

/** A topic with its hot, featured and newest posts. A scanned code names it as `t` in its `scene`. */
export default function TopicPage() {
  const { scene, topicId } = useQuery<'/pages/topic/index'>();
  const id = scene ? queryStr2Json(scene).t : topicId || DEFAULT_TOPIC_ID;
  return id ? <TopicWithPosts topicId={id} /> : <NavigationBar />;
}

function TopicWithPosts({ topicId }: { topicId: string }) {
  const { value: topic } = useTopic(topicId);
  const hot = useTopicPosts(topicId, TopicPostRule.hot);
  const featured = useTopicPosts(topicId, TopicPostRule.featured, { isHandleRefresh: false });
  const newest = useTopicPosts(topicId, TopicPostRule.newest, { isHandleRefresh: false });
  const listAt = (tab: number) => [hot, featured][tab] ?? newest;
  const [current, setCurrent] = useState(0);
  const [isScrolled, setScrolled] = useState(false);

  function choose(tab: number) {
    const list = listAt(tab);
    if (tab === current || list.data.length === 0) list.getData('refresh');
    setCurrent(tab);
  }

  const header = useTabsInHeader(
    <View>
      {topic && <TopicHeader topic={topic} />}
      {topic && <TabStrip titles={TITLES} current={current} onChange={choose} />}
    </View>,
  );

  return (
    <>
      {topic && !isScrolled ? <BarOverHeader /> : <NavigationBar wrapStyle={topic && styles.floatingBar} />}
      <PostList
        loader={listAt(current)}
        renderPost={renderPost}
        {...header}
        footer={null}
        pullDown={false}
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
          // A hidden page reports that it stands at its top.
          if (layoutMeasurement.height > 0) setScrolled(contentOffset.y > px(SOLID_BAR_FROM));
        }}
        contentContainerStyle={[styles.content, header.contentContainerStyle]}
      />
      {topic && <TopicCreateEntry topicId={topicId} />}
    </>
  );
}

function BarOverHeader() {
  useLightStatusBar();
  return <NavigationBar barStyle="transparent" />;
}

function TopicCreateEntry({ topicId }: { topicId: string }) {
  function create() {
    if (!User.currentUser?.hasProfession) open('/pages/profession/index');
    else void chooseMediumAndCompose({ topicId });
  }

  return <RoundButton label="参与话题" place={{ bottom: 50, right: 14.5 }} onPress={create} />;
}

const styles = createStyles({
  floatingBar: { position: 'absolute', top: 0, left: 0, right: 0 },
  // The round button never hides the last row.
  content: { paddingBottom: 110 },
});
