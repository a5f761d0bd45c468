import { useState } from 'react';
import { View } from 'react-native';

import { squareAddress } from '@/base/imageAddress';
import { radius, space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { Topic } from '@/models/Topic';
import { TopicPostRule } from '@/models/TopicPostRule';
import { withLoading } from '@/platform/dialogs';
import { open, useOpen } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { attempt, dataOf, succeeded } from '@/services/response';
import { Band, Hairline } from '@/ui/Divider';
import { Picture } from '@/ui/Picture';
import { MoreLink } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { postsIn } from '@/utils/posts/postFeed';

const THUMBNAILS = 3;
const THUMBNAIL_PIXELS = 212;

interface Card {
  topic: Topic;
  postList: readonly Post[];
}

/** A refused topic has no card. Rejects when a request gets no response. */
async function loadCard(topicId: string): Promise<Card | undefined> {
  const details = await Api.topicDetails({ topicId });
  if (!succeeded(details)) return undefined;
  const posts = await Api.topicPostList({ topicId, img_required: 1, page: 1, rule: TopicPostRule.lastReply });
  return { topic: Topic.parseJson(dataOf(details)), postList: postsIn(dataOf(posts)) };
}

/** The topics of an activity as cards, which lead to their own pages. */
export function ActivityTopics({
  topicIds,
  activityId,
}: {
  topicIds: readonly string[];
  activityId: string;
}) {
  const [cards, setCards] = useState<readonly Card[]>([]);
  useOpen(async () => {
    const loaded = await withLoading(attempt(Promise.all(topicIds.map(loadCard))), { mask: true });
    setCards(loaded?.filter((card) => card !== undefined) ?? []);
  });

  return (
    <View>
      <Text role="heading" variant="title" style={styles.heading}>
        选择以下话题参与活动
      </Text>
      {cards.map((card, position) => (
        <TopicCard
          key={position}
          {...card}
          onPress={() => open('/pages/topic/detail', { activityId, topicId: card.topic.id })}
        />
      ))}
      <Band />
    </View>
  );
}

function TopicCard({ topic, postList, onPress }: Card & { onPress: () => void }) {
  return (
    <View>
      <Hairline />
      <Tap feedback="none" onPress={onPress} style={styles.card}>
        <View style={styles.titleRow}>
          <View style={styles.words}>
            <Text variant="title" numberOfLines={1}>{`# ${topic.title}`}</Text>
            <Text variant="meta" color="meta">{`${topic.views}浏览 · ${topic.postCount}帖子`}</Text>
          </View>
          <MoreLink words="进入话题" />
        </View>
        <View style={styles.thumbnails}>
          {postList.slice(0, THUMBNAILS).map(({ medias: [first] }, position) => {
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
