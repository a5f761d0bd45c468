import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Icon } from '@/ui/Icon';

/** The round play button in the middle of the still that holds it. */
export function PlayMark({ size }: { size: number }) {
  const side = px(size);
  return (
    <View
      role="img"
      aria-label="视频"
      style={[styles.mark, { width: side, height: side, margin: -side / 2 }]}
    >
      <Icon name="play-fill" size={size / 2} color="white" />
    </View>
  );
}

const styles = createStyles({
  mark: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.shade,
  },
});
