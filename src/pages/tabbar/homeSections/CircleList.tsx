import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { CircleStation } from '@/models/CircleStation';
import type { Topic } from '@/models/Topic';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const openGroups = () => open('/pages/tabbar/group');

/** Recommended study groups beside recommended topics. It needs some of both. */
export function CircleList({
  groups,
  topics,
}: {
  groups: readonly CircleStation[];
  topics: readonly Topic[];
}) {
  if (groups.length === 0 || topics.length === 0) return null;
  return (
    <View style={styles.section}>
      <SectionHeading title="学习小组聚集地" onMore={openGroups}>
        <MoreLink words="查看全部小组" />
      </SectionHeading>
      <View style={styles.columns}>
        <Tap onPress={openGroups} style={[styles.box, styles.groups]}>
          {groups.map(({ name, userCount }, index) => (
            <View key={index} style={styles.group}>
              <View style={styles.badge}>
                <Icon name="users-fill" size={14} />
              </View>
              <View style={styles.rest}>
                <Text variant="small" numberOfLines={1}>
                  {name}
                </Text>
                <Text variant="micro" color="meta" numberOfLines={1}>{`${userCount}人加入`}</Text>
              </View>
            </View>
          ))}
        </Tap>
        <View style={[styles.rest, styles.topics]}>
          {topics.map(({ id, title, content }, index) => (
            <Tap
              key={index}
              onPress={() => open('/pages/topic/detail', { topicId: id })}
              style={[styles.box, styles.topic]}
            >
              <View style={styles.topicTitle}>
                <Icon name="hash" size={13} color="tealText" />
                <Text variant="small" numberOfLines={1} style={styles.rest}>
                  {title}
                </Text>
              </View>
              <Text variant="micro" color="meta" numberOfLines={1}>
                {content || '话题'}
              </Text>
            </Tap>
          ))}
        </View>
      </View>
    </View>
  );
}

const styles = createStyles({
  section: { paddingHorizontal: space.gutter, paddingTop: 14, paddingBottom: 16, gap: 11 },
  columns: { flexDirection: 'row', gap: 7 },
  box: { paddingHorizontal: 10, borderRadius: radius.box, backgroundColor: color.fill },
  rest: { flex: 1, minWidth: 0 },
  groups: { width: 178, paddingVertical: 3.5 },
  group: { height: 40, flexDirection: 'row', alignItems: 'center', gap: 8 },
  badge: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.gold,
  },
  topics: { gap: 5.5 },
  topic: { height: 52, justifyContent: 'center', gap: 1 },
  topicTitle: { flexDirection: 'row', alignItems: 'center', gap: 3 },
});
