import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

interface RoundAvatarProps {
  src: string;
  /** Says that the picture can be changed. */
  badge: IconName;
  onPress: () => void;
}

export function RoundAvatar({ src, badge, onPress }: RoundAvatarProps) {
  return (
    <Tap label="选择头像" onPress={onPress} style={styles.avatar}>
      <Avatar src={src} size={88} />
      <View style={styles.badge}>
        <Icon name={badge} size={14} color="white" />
      </View>
    </Tap>
  );
}

const styles = createStyles({
  avatar: { alignSelf: 'center', marginVertical: 8 },
  badge: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: 2,
    borderColor: color.white,
    backgroundColor: color.act,
  },
});
