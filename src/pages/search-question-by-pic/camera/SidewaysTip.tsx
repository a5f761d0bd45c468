import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

const LENGTH = 176;
const THICKNESS = 28;

/** Reads from top to bottom along the left edge, for a phone that is held sideways. */
export function SidewaysTip({ text }: { text: string }) {
  return (
    <View style={styles.tip}>
      <Text variant="micro" color="white" numberOfLines={1}>
        {text}
      </Text>
    </View>
  );
}

const styles = createStyles({
  tip: {
    position: 'absolute',
    top: '50%',
    // The box turns around its middle.
    left: 12 - (LENGTH - THICKNESS) / 2,
    width: LENGTH,
    height: THICKNESS,
    marginTop: -THICKNESS / 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.image,
    backgroundColor: color.overVideo,
    transform: [{ rotate: '90deg' }],
    pointerEvents: 'none',
  },
});
