import { PostItem } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import { useObserved } from '@/platform/observed';

import type { HomeFeeds } from './createHomeFeeds';
import { FeedList } from './FeedList';
import { HomeTab } from './homeTabs';

const renderPost = (post: Post) => <PostItem post={post} inHomePage />;

export function FollowFeed({ feeds }: { feeds: HomeFeeds }) {
  const posts = useObserved(feeds.followPosts);
  return (
    <FeedList
      rows={posts}
      renderRow={renderPost}
      footer={posts.length === 0 ? null : undefined}
      endWithin={0.2}
      onEndReached={() => feeds.loadMore(HomeTab.follow)}
    />
  );
}
