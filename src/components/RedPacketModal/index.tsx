import { StyleSheet, View } from 'react-native';

import { RedPacket } from '@/images/RedPacket';
import { createStyles, pxTransform } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Popup } from '@/ui/Popup';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** As many characters as fit the card at the full size, as in "0.68". */
const FITTING_CHARACTERS = 4;
const AMOUNT_SIZE = 70;

interface RedPacketModalProps {
  /** Shown as given. */
  money: number | string;
  tips?: string;
  hideTips?: boolean;
  /** The address of a picture in place of the drawn packet. */
  redPacketCover?: string;
  onClose: () => void;
}

/** A reward in yuan. Only its close icon and the back key dismiss it. */
export function RedPacketModal({
  money,
  tips,
  hideTips = false,
  redPacketCover,
  onClose,
}: RedPacketModalProps) {
  const amount = String(money);
  const fontSize = pxTransform(AMOUNT_SIZE * Math.min(1, FITTING_CHARACTERS / amount.length));
  return (
    <Popup shade={0.65} onClose={onClose} style={styles.popup}>
      {(leave) => (
        <>
          <View style={styles.card}>
            <View style={StyleSheet.absoluteFill}>
              {redPacketCover ? (
                <Picture src={redPacketCover} missing={<RedPacket />} style={styles.cover} />
              ) : (
                <RedPacket />
              )}
            </View>
            <Text color="goldTint" weight="700" numberOfLines={1} style={[styles.amount, { fontSize }]}>
              {amount}
              <Text weight="600" style={styles.unit}>
                元
              </Text>
            </Text>
            {!hideTips && (
              <Text variant="meta" color="white" numberOfLines={2} style={styles.tips}>
                {tips}
              </Text>
            )}
          </View>
          <Tap label="关闭" hitSlop={8} onPress={() => leave(onClose)} style={styles.close}>
            <Icon name="x-circle" size={33} color="white" />
          </Tap>
        </>
      )}
    </Popup>
  );
}

const styles = createStyles({
  // The padding above balances the close icon below, so that the card itself is centred.
  popup: { width: 231, padding: 0, paddingTop: 83, alignItems: 'center', backgroundColor: 'transparent' },
  card: { width: 231, height: 337.5, paddingTop: 165, alignItems: 'center' },
  cover: { flex: 1, borderRadius: 14 },
  amount: { lineHeight: 84 },
  unit: { fontSize: 28.5 },
  tips: { marginTop: 21, marginHorizontal: 20, textAlign: 'center' },
  close: { marginTop: 50 },
});
