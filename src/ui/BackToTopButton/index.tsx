import { Dimensions, View } from 'react-native';

import { color, radius, shadow, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { floatingAt, type Place } from '@/ui/FloatingButton';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

const BARS_HEIGHT = 96;

/** Whether a list that rests at this offset is far enough down for the button. */
export const isScreenDown = (offset: number) => offset + BARS_HEIGHT >= Dimensions.get('window').height;

interface BackToTopButtonProps {
  visible: boolean;
  onPress: () => void;
  /** Without it the button stands in its parent's flow. */
  place?: Place;
}

export function BackToTopButton({ visible, onPress, place }: BackToTopButtonProps) {
  if (!visible) return null;
  return (
    <Tap label="回到顶部" onPress={() => onPress()} style={[styles.area, place && floatingAt(place)]}>
      <View style={styles.disc}>
        <Icon name="arrow-line-up" size={20} color="ink2" />
      </View>
    </Tap>
  );
}

const styles = createStyles({
  area: {
    width: 57,
    height: 57,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: space.hair,
    borderColor: color.border,
    borderRadius: radius.pill,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
});
