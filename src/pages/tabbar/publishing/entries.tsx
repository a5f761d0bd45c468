import { View } from 'react-native';

import { color, shadow } from '@/base/tokens';
import type { PostsTabItem } from '@/models/PostsTabItem';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface EntryProps {
  entry: PostsTabItem;
  onPress: () => void;
}

export function EntryCard({ entry, onPress }: EntryProps) {
  return (
    <Tap onPress={onPress} style={styles.card}>
      <Picture src={entry.icon} fit="contain" style={styles.icon} />
      <View style={styles.words}>
        <Text variant="title" numberOfLines={1} style={styles.cardTitle}>
          {entry.title}
        </Text>
        <Text variant="small" color="meta" numberOfLines={1}>
          {entry.string}
        </Text>
      </View>
      <Icon name="caret-right" size={15} color="idle" />
    </Tap>
  );
}

export function EntryTile({ entry, onPress }: EntryProps) {
  return (
    <Tap onPress={onPress} style={styles.tile}>
      <Text variant="title" numberOfLines={1}>
        {entry.title}
      </Text>
      <Text variant="meta" color="meta" numberOfLines={2}>
        {entry.string}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  card: {
    height: 100,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 18,
    borderRadius: 12,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  icon: { width: 38, height: 38 },
  words: { flex: 1, minWidth: 0, gap: 4, marginLeft: 16, marginRight: 4 },
  cardTitle: { fontSize: 17 },
  tile: {
    width: 159,
    height: 90,
    // More than two still fit into the row.
    flexShrink: 1,
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: color.fill,
  },
});
