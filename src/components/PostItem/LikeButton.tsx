import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { motion } from '@/base/tokens';
import { Icon } from '@/components/Icon';
import { Tap } from '@/components/Tap';
import { Text } from '@/components/Text';
import { easeTo, useReducedMotion } from '@/platform/motion';
import { createStyles } from '@/platform/size';

interface LikeButtonProps {
  isLike: boolean;
  /** The count, or what stands for none. */
  words: string | number;
  iconSize?: number;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

export function LikeButton({ isLike, words, iconSize = 18, onPress, style }: LikeButtonProps) {
  const [likes, setLikes] = useState(0);
  const thumb = (
    <Icon name={isLike ? 'thumbs-up-fill' : 'thumbs-up'} size={iconSize} color={isLike ? 'act' : 'meta'} />
  );

  function press() {
    if (!isLike) setLikes(likes + 1);
    onPress();
  }

  return (
    <Tap label={isLike ? '取消点赞' : '点赞'} hitSlop={SLOP} onPress={press} style={[styles.button, style]}>
      {likes > 0 ? <Pulse key={likes}>{thumb}</Pulse> : thumb}
      <Text variant="small" color={isLike ? 'actText' : 'meta'} style={styles.count}>
        {words}
      </Text>
    </Tap>
  );
}

const SLOP = { left: 14, right: 14 };

/** Grows and shrinks once. It is drawn only after a tap, so that a card that is just read animates nothing. */
function Pulse({ children }: { children: ReactNode }) {
  const [scale] = useState(() => new Animated.Value(1));
  const staysStill = useReducedMotion();
  useEffect(() => {
    if (staysStill) return undefined;
    const pulse = Animated.sequence([
      easeTo(scale, 1.15, motion.fade / 2),
      easeTo(scale, 1, motion.fade / 2),
    ]);
    pulse.start();
    return () => pulse.stop();
  }, [scale, staysStill]);
  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>;
}

const styles = createStyles({
  button: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  count: { fontVariant: ['tabular-nums'] },
});
