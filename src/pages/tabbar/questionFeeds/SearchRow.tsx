import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { Icon } from '@/components/Icon';
import { Tap } from '@/components/Tap';
import { Text } from '@/components/Text';
import { open } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';

const search = () => open('/pages/search/search', { type: 2, showHistory: 0 });
const openOwn = () => open('/pages/person/daka-list', { enterType: 2 });

export function SearchRow() {
  const marginTop = useSafeArea().top;
  return (
    <View style={[styles.row, { marginTop }]}>
      <Tap onPress={search} hitSlop={{ top: px(6), bottom: px(6) }} style={styles.box}>
        <Icon name="magnifying-glass" size={15} color="meta" />
        <Text variant="small" color="meta">
          搜个答案
        </Text>
      </Tap>
      <Tap onPress={openOwn} style={styles.link}>
        <Text variant="name" weight="600">
          我的问答
        </Text>
      </Tap>
    </View>
  );
}

const styles = createStyles({
  row: { height: 48, flexDirection: 'row', alignItems: 'center', paddingLeft: space.gutter },
  box: {
    flex: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 12,
    borderRadius: radius.pill,
    backgroundColor: color.fill,
  },
  link: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: space.gutter },
});
