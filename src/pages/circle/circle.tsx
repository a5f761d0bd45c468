import { View } from 'react-native';

import { space } from '@/base/tokens';
import { CircleListType } from '@/models/CircleStation';
import { GroupListItem } from '@/models/GroupListItem';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Faces } from '@/ui/Faces';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';
import { useRows } from '@/utils/loading/useRows';

/** The button's words for a circle that has not opened yet. */
const NOT_OPEN = '敬请期待';

const useCircles = (type: number) => useRows(() => Api.queryCircleConfig({ type }), GroupListItem.parseJson);

export default function CircleDirectoryPage() {
  const recommended = useCircles(CircleListType.recommended);
  const exams = useCircles(CircleListType.exams);
  const departments = useCircles(CircleListType.departments);

  return (
    <View style={styles.page}>
      <Section title="推荐小组" circles={recommended} afterCount="" />
      <Section title="科室小组" circles={departments} afterCount="人加入" />
      <Section title="考试小组" circles={exams} afterCount="人加入" />
    </View>
  );
}

interface SectionProps {
  title: string;
  circles: readonly GroupListItem[];
  afterCount: string;
}

function Section({ title, circles, afterCount }: SectionProps) {
  if (circles.length === 0) return null;
  return (
    <>
      <SectionHeading title={title} style={styles.heading} />
      {circles.map((circle, position) => (
        <View key={position} testID={`circle:${circle.title}`} style={styles.row}>
          <Avatar square src={circle.logo.url} size={52} />
          <View style={styles.words}>
            <Text weight="700" numberOfLines={1}>
              {circle.title}
            </Text>
            <View style={styles.members}>
              <Faces members={circle.userList} size={20} />
              <Text variant="meta" color="meta">{`${circle.userCount}${afterCount}`}</Text>
            </View>
          </View>
          <Button
            title={circle.text}
            kind="tealOutline"
            size={28}
            disabled={circle.text === NOT_OPEN}
            onPress={() => openServerPage(circle.page)}
            style={styles.button}
          />
        </View>
      ))}
    </>
  );
}

const styles = createStyles({
  page: { paddingBottom: 150, paddingHorizontal: space.gutter },
  heading: { marginTop: 16 },
  row: { height: 78, flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0, gap: 3 },
  members: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  button: { minWidth: 76 },
});
