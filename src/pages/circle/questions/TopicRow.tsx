import { ScrollView } from 'react-native';

import { color, radius, shadow, space } from '@/base/tokens';
import type { Topic } from '@/models/Topic';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** A circle's question topics, each leading to its posts. */
export function TopicRow({ topics }: { topics: readonly Topic[] }) {
  if (topics.length === 0) return null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {topics.map((topic, position) => (
        <TopicCard
          key={position}
          item={topic}
          onPress={() => open('/pages/circle/topic-detail-list', { topicId: topic.id })}
        />
      ))}
    </ScrollView>
  );
}

function TopicCard({ item, onPress }: { item: Topic; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.card}>
      <Text variant="small" weight="700" numberOfLines={2}>{`# ${item.title}`}</Text>
    </Tap>
  );
}

const styles = createStyles({
  row: { gap: 9, paddingVertical: 14, paddingHorizontal: space.gutter },
  card: {
    width: 112,
    height: 62,
    justifyContent: 'center',
    paddingHorizontal: 9,
    borderRadius: radius.box,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
});
