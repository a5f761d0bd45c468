import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { Pulse } from './Pulse';

interface LikeButtonProps {
  isLike: boolean;
  /** The count, or what stands for none. */
  words: string | number;
  iconSize?: number;
  /** Over a video. */
  onDark?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

export function LikeButton({
  isLike,
  words,
  iconSize = 18,
  onDark = false,
  onPress,
  style,
}: LikeButtonProps) {
  const [likes, setLikes] = useState(0);
  const plain = onDark ? 'white' : 'meta';
  const thumb = (
    <Icon name={isLike ? 'thumbs-up-fill' : 'thumbs-up'} size={iconSize} color={isLike ? 'act' : plain} />
  );

  function press() {
    if (!isLike) setLikes(likes + 1);
    onPress();
  }

  return (
    <Tap label={isLike ? '取消点赞' : '点赞'} hitSlop={SLOP} onPress={press} style={[styles.button, style]}>
      {likes > 0 ? <Pulse key={likes}>{thumb}</Pulse> : thumb}
      <Text variant="small" color={isLike && !onDark ? 'actText' : plain} style={styles.count}>
        {words}
      </Text>
    </Tap>
  );
}

const SLOP = { left: 14, right: 14 };

const styles = createStyles({
  button: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  count: { fontVariant: ['tabular-nums'] },
});
