import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const WECHAT_GREEN = color.green;

const looks = {
  friend: { title: '微信好友', icon: 'wechat-logo-fill', ground: WECHAT_GREEN },
  moments: { title: '朋友圈', icon: 'aperture-fill', ground: color.teal },
  poster: { title: '保存海报', icon: 'image-fill', ground: color.ink2 },
  qq: { title: 'QQ', icon: 'chat-circle-dots-fill', ground: color.act },
  qzone: { title: 'QQ空间', icon: 'star-fill', ground: color.star },
  mail: { title: '邮箱', icon: 'envelope-simple-fill', ground: color.act },
} satisfies Record<string, { title: string; icon: IconName; ground: string }>;

export type ShareTargetName = keyof typeof looks;

interface ShareTargetProps {
  name: ShareTargetName;
  onPress: () => void;
  /** Of the circle. */
  size?: number;
  titleVariant?: 'micro' | 'meta';
}

/** Where a share can go: a round icon above its title. */
export function ShareTarget({ name, onPress, size, titleVariant = 'micro' }: ShareTargetProps) {
  return (
    <Tap onPress={onPress} hitSlop={px(10)} style={styles.target}>
      <TargetMark name={name} size={size} />
      <Text variant={titleVariant} numberOfLines={1}>
        {looks[name].title}
      </Text>
    </Tap>
  );
}

/** The round icon alone. */
export function TargetMark({ name, size = 44 }: Pick<ShareTargetProps, 'name' | 'size'>) {
  const { icon, ground } = looks[name];
  return (
    <View style={[styles.circle, { width: px(size), height: px(size), backgroundColor: ground }]}>
      <Icon name={icon} size={25} color="white" />
    </View>
  );
}

const styles = createStyles({
  target: { minWidth: 50, alignItems: 'center', gap: 7.5 },
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
});
