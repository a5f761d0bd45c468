import { View } from 'react-native';

import { color, type ColorName, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';

interface RoundMarkProps {
  /** The address of a picture that takes the drawn mark's place. */
  src: string;
  icon: IconName;
  ground: ColorName;
}

export function RoundMark({ src, icon, ground }: RoundMarkProps) {
  const drawn = (
    <View style={[styles.mark, { backgroundColor: color[ground] }]}>
      <Icon name={icon} size={9} color="white" />
    </View>
  );
  return src ? <Picture src={src} missing={drawn} style={styles.mark} /> : drawn;
}

const styles = createStyles({
  mark: { width: 15, height: 15, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
});
