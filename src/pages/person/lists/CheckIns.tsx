import { ScrollView } from 'react-native';

import { space } from '@/base/tokens';
import { PostCard } from '@/components/PostItem/PostCard';
import { PostList, usePostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Chip } from '@/ui/Chip';

import { bareList } from './PersonalPosts';

const renderTile = (post: Post) => <PostCard post={post} />;

/** A member's check-in posts as tiles, under a strip of their titles. */
export function CheckIns({ userId }: { userId: string }) {
  const posts = usePostList({
    requestMethod: Api.myDakaList,
    requestData: { userId, type: '0' },
    endless: true,
  });
  const titles = posts.data.map(({ title }) => title).filter(Boolean);
  return (
    <PostList
      {...bareList}
      loader={posts}
      columns={2}
      renderPost={renderTile}
      empty={null}
      header={
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
          {titles.map((title, position) => (
            <Chip key={position} title={title} />
          ))}
        </ScrollView>
      }
    />
  );
}

const styles = createStyles({
  strip: { gap: 8, paddingVertical: 4, paddingHorizontal: space.gutter },
});
