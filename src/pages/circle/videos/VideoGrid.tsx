import { fields } from '@/base/fields';
import { type PostListProps, TabPostList } from '@/components/PostList';
import type { Post } from '@/models/Post';

import { VideoPostCard } from './VideoPostCard';

/** One tab of the open classes. */
export function readVideoTag(json: unknown) {
  const from = fields(json);
  return { id: from.text('id'), name: from.text('name') };
}

const renderVideo = (post: Post) => <VideoPostCard post={post} />;

/** The open classes under one tag, as a page of `CollapsibleTabs`. */
export const VideoGrid = (props: PostListProps) => (
  <TabPostList columns={2} renderPost={renderVideo} {...props} />
);
