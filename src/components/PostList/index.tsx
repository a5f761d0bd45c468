import type { ReactElement } from 'react';
import { View } from 'react-native';

import { PagedList, type PagedListProps } from '@/components/PagedList';
import { PostItem, postItemType } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { useTabScroll } from '@/ui/CollapsibleTabs';

export { usePostList } from './usePostList';

export interface PostListProps extends Omit<PagedListProps<Post>, 'renderItem' | 'numColumns'> {
  /** A plain `PostItem` unless given. */
  renderPost?: (post: Post, position: number) => ReactElement | null;
  /** With two, the tiles stand on either side of the middle. */
  columns?: 1 | 2;
  /** These stand first, and are left out of the loaded posts. */
  pinned?: readonly Post[];
}

const plainCard = (post: Post) => <PostItem post={post} />;

/** Puts posts before the loaded ones, and leaves them out of those. */
export function withPinned(posts: readonly Post[], pinned: readonly Post[] | undefined) {
  if (!pinned?.length) return posts;
  return [...pinned, ...posts.filter((post) => !pinned.some(({ id }) => id === post.id))];
}

/** The posts of a `usePostList`, as a `PagedList`. */
export function PostList({ loader, renderPost = plainCard, columns = 1, pinned, ...list }: PostListProps) {
  const posts = withPinned(loader.data, pinned);

  const renderTile = (post: Post, position: number) => (
    <View style={[styles.cell, position % 2 === 0 && styles.leftCell]}>{renderPost(post, position)}</View>
  );

  return (
    <PagedList
      getItemType={postItemType}
      footer={loader.data.length === 0 ? null : undefined}
      {...list}
      loader={{ ...loader, data: posts }}
      numColumns={columns}
      renderItem={columns === 2 ? renderTile : renderPost}
    />
  );
}

/** A `PostList` as one page of `CollapsibleTabs`, which then takes the pull-down. */
export function TabPostList(props: PostListProps) {
  return <PostList {...useTabScroll()} pullDown={false} {...props} />;
}

const styles = createStyles({
  cell: { alignItems: 'flex-start', paddingTop: 10, paddingHorizontal: 4.5 },
  leftCell: { alignItems: 'flex-end' },
});
