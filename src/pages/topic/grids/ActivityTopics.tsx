import { View } from 'react-native';

import { squareAddress } from '@/base/imageAddress';
import { radius, space } from '@/base/tokens';
import { useTopic } from '@/components/TopicPosts';
import { TopicPostRule } from '@/models/TopicPostRule';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { Band, Hairline } from '@/ui/Divider';
import { Picture } from '@/ui/Picture';
import { MoreLink } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';
import { postsIn } from '@/utils/posts/postFeed';

const THUMBNAILS = 3;
const THUMBNAIL_PIXELS = 212;

/** The topics of an activity as cards, which lead to their own pages. */
export function ActivityTopics({
  topicIds,
  activityId,
}: {
  topicIds: readonly string[];
  activityId: string;
}) {
  return (
    <View>
      <Text role="heading" variant="title" style={styles.heading}>
        选择以下话题参与活动
      </Text>
      {topicIds.map((topicId) => (
        <TopicCard key={topicId} topicId={topicId} activityId={activityId} />
      ))}
      <Band />
    </View>
  );
}

/** A refused topic has no card. */
function TopicCard({ topicId, activityId }: { topicId: string; activityId: string }) {
  const { value: topic, isLoading } = useTopic(topicId);
  useLoadingOverlay(isLoading, undefined, { mask: true });
  const { value: posts = [] } = useLoaded(
    () =>
      topic
        ? Api.topicPostList({ topicId, img_required: 1, page: 1, rule: TopicPostRule.lastReply })
        : undefined,
    postsIn,
    { key: topic?.id },
  );
  if (!topic) return null;

  return (
    <View>
      <Hairline />
      <Tap
        feedback="none"
        onPress={() => open('/pages/topic/detail', { activityId, topicId })}
        style={styles.card}
      >
        <View style={styles.titleRow}>
          <View style={styles.words}>
            <Text variant="title" numberOfLines={1}>{`# ${topic.title}`}</Text>
            <Text variant="meta" color="meta">{`${topic.views}浏览 · ${topic.postCount}帖子`}</Text>
          </View>
          <MoreLink words="进入话题" />
        </View>
        <View style={styles.thumbnails}>
          {posts.slice(0, THUMBNAILS).map(({ medias: [first] }, position) => {
            const address = first ? first.thumbUrl || first.url : '';
            return (
              <Picture
                key={position}
                src={squareAddress(address, THUMBNAIL_PIXELS)}
                fallback={address}
                style={styles.thumbnail}
              />
            );
          })}
        </View>
      </Tap>
    </View>
  );
}

const styles = createStyles({
  heading: { paddingTop: 4, paddingBottom: 14, textAlign: 'center' },
  card: { gap: 10, paddingVertical: 12, paddingHorizontal: space.gutter },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0 },
  thumbnails: { flexDirection: 'row', gap: 2 },
  thumbnail: { width: 114, height: 106, borderRadius: radius.image },
});
