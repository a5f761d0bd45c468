import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { Course } from '@/models/Course';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export function CourseVideoItem({ item, onPress }: { item: Course; onPress: (item: Course) => void }) {
  return (
    <Tap role="link" feedback="ground" onPress={() => onPress(item)} style={styles.card}>
      <Picture src={item.coverUrl} style={styles.cover} />
      <View style={styles.words}>
        <Text variant="bar">{item.title}</Text>
        <Text variant="meta" color="meta" numberOfLines={1}>
          {item.content}
        </Text>
        <View style={styles.figures}>
          <Text variant="bar" color="redText">{`¥${item.price}`}</Text>
          <Text variant="meta" color="meta">{`${item.userCount}人开通`}</Text>
        </View>
      </View>
    </Tap>
  );
}

const styles = createStyles({
  card: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 14,
    paddingHorizontal: space.gutter,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  cover: { width: 130, height: 74, borderRadius: radius.image },
  words: { flex: 1, minWidth: 0, gap: 5 },
  figures: { marginTop: 'auto', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
