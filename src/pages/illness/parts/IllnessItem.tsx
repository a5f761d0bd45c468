import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import type { Disease } from '@/models/Disease';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Band } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Tag } from '@/ui/Tag';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { EntryFacts } from './EntryFacts';

const NAMED_SECTIONS = 5;

export function IllnessItem({ entry }: { entry: Disease }) {
  const openEntry = () =>
    open('/pages/illness/details', { disease_id: entry.id, isMedicine: Number(entry.isMedicine) });

  return (
    <View>
      <Tap role="link" feedback="none" onPress={openEntry} style={styles.cell}>
        <Text variant="title">{entry.chinaName}</Text>
        <EntryFacts entry={entry} />
        {entry.tab_list.length > 0 && (
          <View style={styles.sections}>
            {entry.tab_list.slice(0, NAMED_SECTIONS).map(({ title }, index) => (
              <Tag key={index} title={title} tone="teal" />
            ))}
          </View>
        )}
        <View style={styles.summary}>
          <Text color="ink2" numberOfLines={3} style={styles.words}>
            {entry.contentShort}
          </Text>
          <View style={styles.more}>
            <Text color="actText" style={styles.words}>
              更多
            </Text>
            <Icon name="caret-right-bold" size={11} color="actText" />
          </View>
        </View>
      </Tap>
      <Band />
    </View>
  );
}

const styles = createStyles({
  cell: { gap: 8, paddingHorizontal: space.gutter, paddingVertical: 14 },
  sections: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  summary: { minHeight: 22 },
  words: { fontSize: 14, lineHeight: 22 },
  more: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingLeft: 10,
    backgroundColor: color.white,
  },
});
