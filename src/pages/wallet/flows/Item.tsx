import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import type { WalletFlow } from '@/models/WalletFlow';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

export function Item({ item }: { item: WalletFlow }) {
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text numberOfLines={2}>{item.message}</Text>
        <Text variant="meta" color="meta">
          {item.time}
        </Text>
      </View>
      <Text color="redText" weight="600" style={styles.amount}>
        {item.amount}
      </Text>
    </View>
  );
}

const styles = createStyles({
  row: {
    minHeight: 66,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: space.gutter,
    paddingVertical: 10,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  words: { flex: 1, minWidth: 0, gap: 2 },
  amount: { fontSize: 17, fontVariant: ['tabular-nums'] },
});
