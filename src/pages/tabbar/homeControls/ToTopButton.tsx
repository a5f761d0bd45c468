import { View } from 'react-native';

import { color, radius, shadow, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

export function ToTopButton({ onPress }: { onPress: () => void }) {
  return (
    <Tap label="回到顶部" onPress={onPress} style={styles.area}>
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
