import { useState } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { VE } from '@/platform/storage';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const STORAGE_KEY = 'isCloseTestBankTips';
const CLOSED = 'close';

/** Points at the test bank in the tab bar, until it is tapped once. */
export function TestBankHint() {
  const [isShown, setShown] = useState(false);

  useShow(async () => {
    const stored = await VE.getStorage(STORAGE_KEY);
    if (!stored) setShown(true);
    else if (stored === CLOSED) setShown(false);
  });

  function close() {
    setShown(false);
    VE.setStorageSync(STORAGE_KEY, CLOSED);
  }

  if (!isShown) return null;
  return (
    <Tap onPress={close} style={styles.hint}>
      <View style={styles.tip} />
      <View style={styles.bubble}>
        <Text variant="small" color="white" weight="500" numberOfLines={1}>
          刷题备考来这里
        </Text>
        <Icon name="x-bold" size={11} color="white" />
      </View>
    </Tap>
  );
}

const styles = createStyles({
  hint: { position: 'absolute', left: 160, bottom: 0, width: 150, height: 42 },
  bubble: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 14,
    borderRadius: radius.box,
    backgroundColor: color.tealDeep,
  },
  tip: {
    position: 'absolute',
    left: 22.5,
    top: 28,
    width: 10,
    height: 10,
    backgroundColor: color.tealDeep,
    transform: [{ rotate: '45deg' }],
  },
});
