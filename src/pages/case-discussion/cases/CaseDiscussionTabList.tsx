import { isFetching } from '@/components/PagedList';
import { PostCard } from '@/components/PostItem/PostCard';
import { TabPostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { LoadingRow } from '@/ui/CollapsibleTabs';
import { casePageOf } from '@/utils/posts/openPost';

import { type CaseListProps, useCaseList } from './useCaseLists';

/** Unlike other tiles, one with a video opens the post's own page and not the video feed. */
function openCard(post: Post) {
  if (post.isQuestion) open('/pages/post/user-question', { postId: post.id });
  else if (post.isIllnessCase) open(casePageOf(post), { id: post.id });
  else open('/pages/post/index', { postId: post.id });
}

function CasePostCard({ post }: { post: Post }) {
  return <PostCard post={post} inHome showsTitle onOpen={openCard} style={styles.card} />;
}

const renderCard = (post: Post) => <CasePostCard post={post} />;

/** One tab of the case discussion: cards in two columns. */
export function CaseDiscussionTabList({ lists, tab }: CaseListProps) {
  const cases = useCaseList(lists, tab);

  return (
    <TabPostList
      loader={cases}
      columns={2}
      renderPost={renderCard}
      onEndReachedThreshold={0.2}
      loading={null}
      footer={isFetching(cases) ? <LoadingRow /> : null}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = createStyles({
  content: { paddingBottom: 40 },
  // With the grid's own gaps, that leaves 15 between and around the cards.
  card: { width: 165, marginTop: 5, marginHorizontal: 3 },
});
