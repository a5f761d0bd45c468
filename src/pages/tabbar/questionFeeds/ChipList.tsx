import type { ReactElement } from 'react';

import { PostItem } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import type { PostFeed } from '@/utils/posts/postFeed';

import { FeedList } from '../homeFeeds/FeedList';
import { qaSourceAt, useChipPosts } from './useChipFeeds';

const renderPost = (post: Post, position: number) => <PostItem post={post} source={qaSourceAt(position)} />;

interface ChipListProps {
  /** Missing until the chips have come. */
  feed: PostFeed | undefined;
  isCurrent: boolean;
  header?: ReactElement;
  /** Stands before the feed's posts, even if it is one of them. */
  pinned?: Post;
}

export function ChipList({ feed, isCurrent, header, pinned }: ChipListProps) {
  const posts = useChipPosts(feed);
  return (
    <FeedList
      rows={pinned ? [pinned, ...posts] : posts}
      renderRow={renderPost}
      header={header}
      endWithin={0.5}
      onEndReached={() => isCurrent && posts.length > 0 && feed?.loadNext()}
    />
  );
}
