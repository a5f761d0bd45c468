/*
 * Draws topics in two forms, as narrow cards side by side under a heading and as wide rows for a
 * list, and opens the topic's page from either. Both share the line with the number of views.
 * Nothing is loaded or cut here: `HotTopics` draws as many cards as it is given and leaves "more"
 * to its caller.
 */
import { View } from 'react-native';

import { color, radius, shadow, space } from '@/base/tokens';
import type { Topic } from '@/models/Topic';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const openTopic = ({ id }: Topic) => open('/pages/topic/index', { topicId: id });

const Views = ({ topic }: { topic: Topic }) => (
  <Text variant="micro" color="meta">{`${topic.views}浏览`}</Text>
);

/** Up to three topics side by side, above the older circle home's tabs. */
export function HotTopics({ topics, onMore }: { topics: readonly Topic[]; onMore: () => void }) {
  // Keyed by position, so new topics fill the mounted cards instead of replacing them. An empty
  // array still draws the heading, so a caller that wants nothing shown must not render this.
  return (
    <View style={styles.hot}>
      <SectionHeading title="热门话题" onMore={onMore}>
        <MoreLink words="更多话题" />
      </SectionHeading>
      <View style={styles.hotRow}>
        {topics.map((topic, position) => (
          <Tap key={position} onPress={() => openTopic(topic)} style={styles.hotCard}>
            <Picture src={topic.face.url} style={styles.hotFace} />
            <Text variant="small" weight="600" numberOfLines={1}>{`# ${topic.title}`}</Text>
            <Views topic={topic} />
          </Tap>
        ))}
      </View>
    </View>
  );
}

/** A row of the topics tab. */
export function NewTopicCard({ post: topic }: { post: Topic }) {
  return (
    <Tap onPress={() => openTopic(topic)} style={styles.card}>
      <Picture src={topic.face.url} style={styles.face} />
      <View style={styles.words}>
        <Text weight="600" numberOfLines={1}>
          {topic.title}
        </Text>
        <Text variant="small" color="ink2" numberOfLines={1}>
          {topic.content}
        </Text>
        <Views topic={topic} />
      </View>
    </Tap>
  );
}

/**
 * Three hot cards with their gaps ask for 3 × 110 + 2 × 8 = 346, besides the gutters; `flexShrink`
 * lets them narrow together where the screen has less.
 */
const styles = createStyles({
  hot: { gap: 10, paddingTop: 10, paddingBottom: 4, paddingHorizontal: space.gutter },
  hotRow: { flexDirection: 'row', gap: 8 },
  hotCard: { width: 110, flexShrink: 1 },
  hotFace: { height: 66, marginBottom: 5, borderRadius: radius.box },
  card: {
    width: 345,
    minHeight: 85,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 12,
    marginTop: 12,
    paddingHorizontal: 10,
    borderRadius: radius.card,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  face: { width: 65, height: 65, borderRadius: radius.box },
  words: { flex: 1, minWidth: 0, gap: 2 },
});
