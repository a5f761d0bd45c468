/*
 * Shows the items as a scrolling column of cards in a popup, where one tap on a card is already
 * the choice. It keeps no state: the tap passes the choice to the popup's `leave`, and closing
 * goes to the opener's `onClose`.
 */
import { ScrollView, View } from 'react-native';

import { asList, asText } from '@/base/fields';
import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Popup } from '@/ui/Popup';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import type { DialogProps, SelectItem } from './dialog';

/**
 * `onChoose` is wrapped in a function for `leave`, so the popup decides when it runs. The wrapper
 * holds the item itself, which keeps its full type although `Card` sees only a `SelectItem`.
 */
export function CardsDialog<Item extends SelectItem>({ title, items, onChoose, onClose }: DialogProps<Item>) {
  return (
    <Popup title={title} closeIcon onClose={onClose} style={styles.dialog}>
      {(leave) => (
        <ScrollView contentContainerStyle={styles.cards}>
          {items.map((item, at) => (
            <Card key={at} item={item} onPress={() => leave(() => onChoose(item))} />
          ))}
          {items.length === 0 && <Text color="meta">暂无选项</Text>}
        </ScrollView>
      )}
    </Popup>
  );
}

function Card({ item, onPress }: { item: SelectItem; onPress: () => void }) {
  // At most two remain: three examples a, b, c show as a, b.
  const examples = asList(item.string, asText).slice(0, 2);
  return (
    <Tap onPress={onPress} style={styles.card}>
      <View style={styles.words}>
        <Text weight="600" numberOfLines={1}>
          {item.title}
        </Text>
        <View style={styles.examples}>
          {examples.map((example, at) => (
            <Text
              key={at}
              variant="meta"
              color="meta"
              numberOfLines={1}
              style={at === 0 ? styles.first : styles.second}
            >
              {example}
            </Text>
          ))}
        </View>
      </View>
      <Icon name="caret-right" size={15} color="idle" />
    </Tap>
  );
}

/**
 * The first example keeps its width up to 60% of the row, and the second shrinks into what is
 * left.
 */
const styles = createStyles({
  dialog: { width: 300, paddingBottom: 29, borderRadius: 15 },
  cards: { alignItems: 'center', gap: 15, paddingTop: 8 },
  card: {
    width: 242,
    height: 70,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  words: { flex: 1, minWidth: 0 },
  examples: { flexDirection: 'row', gap: 10 },
  first: { flexShrink: 0, maxWidth: '60%' },
  second: { flexShrink: 1 },
});
