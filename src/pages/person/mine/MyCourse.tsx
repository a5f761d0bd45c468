import { View } from 'react-native';

import { fields } from '@/base/fields';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Text } from '@/ui/Text';
import { useRows } from '@/utils/loading/useRows';

function readCourse(json: unknown) {
  const from = fields(json);
  return {
    title: from.text('title'),
    type: from.text('type'),
    lessons: from.count('course_count'),
    learned: from.count('finsh_count'),
  };
}

/** Renders nothing for a member without courses. */
export function MyCourse() {
  const courses = useRows(() => Api.userCourses({ page: 1 }), readCourse, { everyShow: true });
  if (courses.length === 0) return null;
  return (
    <Card title="我的课程">
      {courses.map(({ title, type, lessons, learned }, position) => (
        <View key={position} style={styles.course}>
          <View style={styles.words}>
            <Text variant="name" numberOfLines={1}>
              {title}
            </Text>
            <View style={styles.counts}>
              <Text variant="meta" color="meta">{`全部课程${lessons}节`}</Text>
              <Text variant="meta" color="meta">{`已学习${learned}节`}</Text>
            </View>
          </View>
          <Button
            kind="soft"
            size={28}
            title="进入课程学习"
            onPress={() => open('/pages/course/myCourse', { type, title })}
          />
        </View>
      ))}
    </Card>
  );
}

const styles = createStyles({
  course: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 7, paddingHorizontal: 14 },
  words: { flex: 1, minWidth: 0, gap: 3 },
  counts: { flexDirection: 'row', gap: 12 },
});
