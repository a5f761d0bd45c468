/*
 * Shows a timetable made of constants: a tab for each stage, and under each the same chips and the
 * same two sessions. Nothing is loaded or passed down, and the only state is which chip is marked.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Tag } from '@/ui/Tag';
import { Text } from '@/ui/Text';

import { CourseTabs } from './lists/CourseTabs';

/**
 * These are the tab titles. `renderPage` ignores which tab it draws for, so another title here
 * needs no further code.
 */
const STAGES = ['基础精讲', '强化习题', '考前冲刺'];
/**
 * Each title is also its chip's React key, so no two may be equal.
 */
const KINDS = ['全部', '录播', '预告'];

/** Fixed sample content: the server has no timetable. */
export default function TimetablePage() {
  return (
    <>
      <NavigationBar title="课程表" />
      <CourseTabs titles={STAGES} renderPage={() => <Stage />} />
    </>
  );
}

/**
 * The marked chip is held here and not in the page, so each mounted stage keeps its own mark. It
 * begins at index 0, "全部", and moves only the mark: the sessions below do not read it.
 */
function Stage() {
  const [chosen, setChosen] = useState(0);
  return (
    <ScrollView>
      <View style={styles.chips}>
        {KINDS.map((kind, index) => (
          <Chip key={kind} title={kind} chosen={index === chosen} onPress={() => setChosen(index)} />
        ))}
      </View>
      <Session />
      <Session />
    </ScrollView>
  );
}

/**
 * Takes no props, so two of them look alike. The date nests one `Text` in another to set the large
 * day and the small month on one line.
 */
function Session() {
  return (
    <View style={styles.session}>
      <Text variant="small" color="meta" style={styles.date}>
        <Text color="ink" weight="700" style={styles.day}>
          18
        </Text>
        {' / 05 周二'}
      </Text>
      <View style={styles.line}>
        <Text variant="title">基础精讲 15</Text>
        <Text color="ink2">生理3</Text>
      </View>
      <View style={styles.line}>
        <Text variant="small" color="meta">
          19:30-20:30
        </Text>
        <Text variant="small" color="meta">
          主讲：陆见川
        </Text>
        <Tag title="即将开始" tone="gold" style={styles.badge} />
      </View>
    </View>
  );
}

const styles = createStyles({
  chips: { flexDirection: 'row', gap: 8, paddingTop: 12, paddingHorizontal: space.gutter },
  session: {
    gap: 5,
    marginLeft: space.gutter,
    paddingVertical: 14,
    paddingRight: space.gutter,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  date: { lineHeight: 32 },
  day: { fontSize: 24, lineHeight: 32 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  badge: { height: 20, marginLeft: 'auto', paddingHorizontal: 7 },
});
