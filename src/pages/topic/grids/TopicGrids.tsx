import type { ComponentProps } from 'react';

import { color } from '@/base/tokens';
import { PostCard } from '@/components/PostItem/PostCard';
import { TabPostList, usePostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import type { Post } from '@/models/Post';
import { defineEvent, useEvent } from '@/platform/events';
import { useBriefRefreshing } from '@/ui/CollapsibleTabs';

/** One page of grids has been pulled down; those of all open pages reload. */
const TopicPostListRefresh = defineEvent('TopicPostListRefresh');

const STRIP = { topicTab: true, titleFontSize: 24, titleFontSizeActive: 28, indicatorColor: color.black };

type Source<Params> = Parameters<typeof usePostList<Params>>[0];

interface TopicGridsProps<Params> extends Pick<ComponentProps<typeof TitledTabs>, 'header' | 'pullDistance'> {
  tabs: readonly ({ title: string } & Source<Params>)[];
}

/** Tabs of picture posts in two columns, with one pull-down for all. */
export function TopicGrids<Params>({ tabs, ...heading }: TopicGridsProps<Params>) {
  const [refreshing, showRefreshing] = useBriefRefreshing();

  function pullDown() {
    showRefreshing();
    TopicPostListRefresh.tell();
  }

  return (
    <TitledTabs
      {...heading}
      titles={tabs.map(({ title }) => title)}
      strip={STRIP}
      refreshing={refreshing}
      refreshesWordless
      onRefresh={pullDown}
      renderPage={(position) => tabs[position] && <TopicPostGrid source={tabs[position]} />}
    />
  );
}

const renderTile = (post: Post) => <PostCard post={post} inHome isHideDay />;

function TopicPostGrid<Params>({ source }: { source: Source<Params> }) {
  const posts = usePostList(source);
  useEvent(TopicPostListRefresh, () => posts.getData('refresh'));
  return <TabPostList loader={posts} columns={2} renderPost={renderTile} onEndReachedThreshold={0.2} />;
}
