import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import type { WalletInfo } from '@/models/WalletInfo';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';

/** The balance with the way to a withdrawal, once it is known, over the heading of the flows. */
export function Header({ wallet, onPress }: { wallet: WalletInfo | undefined; onPress: () => void }) {
  return (
    <>
      {wallet && (
        <>
          <View style={styles.amounts}>
            <Amount yuan={wallet.amount} caption="已到账余额" />
            <View style={styles.rule} />
            <Amount yuan={wallet.delayAmount} caption="24小时即将到账" />
          </View>
          <Button title="提现" onPress={onPress} style={styles.button} />
          <Band />
        </>
      )}
      <SectionHeading title="收益明细" style={styles.heading} />
    </>
  );
}

function Amount({ yuan, caption }: { yuan: string; caption: string }) {
  return (
    <View style={styles.amount}>
      <Text variant="figure" numberOfLines={1} adjustsFontSizeToFit>
        {yuan}
        <Text weight="400" style={styles.unit}>
          {' 元'}
        </Text>
      </Text>
      <Text variant="meta" color="meta">
        {caption}
      </Text>
    </View>
  );
}

const styles = createStyles({
  amounts: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 22,
    marginTop: 26,
    marginHorizontal: space.gutter,
  },
  amount: { flex: 1, minWidth: 0, gap: 3 },
  unit: { fontSize: 14 },
  rule: { width: 1, height: 40, backgroundColor: color.border },
  button: { marginVertical: 23, marginHorizontal: space.gutter },
  heading: { marginTop: 15, marginBottom: 4, marginHorizontal: space.gutter },
});
