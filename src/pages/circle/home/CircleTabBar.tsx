import { type Animated, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { TabStrip } from '@/components/TabStrip';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Hairline } from '@/ui/Divider';

import { Sort } from './CirclePosts';

const SORTS = [
  { title: '最近回复', type: Sort.lastReply },
  { title: '最新发布', type: Sort.newest },
];

interface CircleTabBarProps {
  titles: readonly string[];
  current: number;
  position: Animated.Value;
  sort: string;
  onChange: (index: number) => void;
  onSort: (sort: string) => void;
}

/** The circle home's tab strip, and under it the two sorts of the first tab. */
export function CircleTabBar({ titles, current, position, sort, onChange, onSort }: CircleTabBarProps) {
  return (
    <View style={styles.bar}>
      <TabStrip
        titles={titles}
        current={current}
        position={position}
        width={titles.length === 3 ? 525 : 750}
        titleFontSize={28}
        titleFontSizeActive={32}
        containerStyle={styles.strip}
        onChange={onChange}
      />
      <Hairline />
      {current === 0 && (
        <View style={styles.sorts}>
          {SORTS.map(({ title, type }) => (
            <Chip key={type} title={title} chosen={type === sort} onPress={() => onSort(type)} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = createStyles({
  bar: { backgroundColor: color.white },
  // The line runs across the page, also under a narrower strip.
  strip: { borderBottomWidth: 0 },
  sorts: { flexDirection: 'row', gap: 8, paddingTop: 12, paddingBottom: 4, paddingHorizontal: space.gutter },
});
