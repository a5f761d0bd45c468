import { ScrollView, View } from 'react-native';

import { color, radius, shadow, space } from '@/base/tokens';
import type { GroupListItem } from '@/models/GroupListItem';
import { open, openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Faces } from '@/ui/Faces';
import { Picture } from '@/ui/Picture';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** The server counts this circle among the departments, but it gets no card. */
const HIDDEN_CIRCLE = '6';

/** The member's department circles as a row of cards, with the way to all others. */
export function JoinedCircles({ circles }: { circles: readonly GroupListItem[] }) {
  return (
    <>
      <SectionHeading title="已加入的小组" onMore={() => open('/pages/circle/circle')} style={styles.heading}>
        <MoreLink words="更多小组" />
      </SectionHeading>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {circles
          .filter(({ id }) => id !== HIDDEN_CIRCLE)
          .map((circle, position) => (
            <Card key={position} circle={circle} />
          ))}
      </ScrollView>
    </>
  );
}

function Card({ circle }: { circle: GroupListItem }) {
  return (
    <Tap onPress={() => openServerPage(circle.page)} style={styles.card}>
      <Picture src={circle.img.url} style={styles.picture} />
      <Text variant="name" weight="700" numberOfLines={1} style={styles.title}>
        {circle.title}
      </Text>
      <View style={styles.members}>
        <Faces members={circle.userList} size={17} />
        <Text color="meta" numberOfLines={1} style={styles.count}>{`${circle.userCount}人加入`}</Text>
      </View>
    </Tap>
  );
}

const styles = createStyles({
  heading: { marginTop: 12, marginHorizontal: space.gutter },
  row: { gap: 10, paddingTop: 12, paddingBottom: 16, paddingHorizontal: space.gutter },
  card: {
    width: 108.5,
    height: 149,
    borderRadius: radius.box,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  picture: { height: 92, borderTopLeftRadius: radius.box, borderTopRightRadius: radius.box },
  title: { marginTop: 7, marginHorizontal: 7 },
  members: { flex: 1, flexDirection: 'row', alignItems: 'center', marginHorizontal: 6 },
  count: { flex: 1, fontSize: 10, lineHeight: 14, textAlign: 'right' },
});
