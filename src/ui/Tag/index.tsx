/*
 * Draws a small label on a tinted ground, with both colours taken from one named tone. It grows
 * with its words from a minimum width, and keeps them to one line.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/**
 * Each tone pairs the ground with its words by the names of colour tokens, not by colour values.
 * `as const` keeps those names as literal types, so they can index `color` and a mistyped token
 * fails to compile. A new key here is at once a valid `tone`.
 */
const tones = {
  blue: { ground: 'actTint', words: 'actText' },
  teal: { ground: 'tealTint', words: 'tealText' },
  gold: { ground: 'goldTint', words: 'goldText' },
  red: { ground: 'redTint', words: 'redText' },
  grey: { ground: 'fill', words: 'meta' },
} as const;

interface TagProps {
  title: string;
  /** Blue for 问题, teal for 回答 and 作者, gold for what costs money. */
  tone?: keyof typeof tones;
  style?: StyleProp<ViewStyle>;
}

export function Tag({ title, tone = 'blue', style }: TagProps) {
  const { ground, words } = tones[tone];
  return (
    <View style={[styles.tag, { backgroundColor: color[ground] }, style]}>
      <Text variant="micro" color={words} weight="500" numberOfLines={1}>
        {title}
      </Text>
    </View>
  );
}

const styles = createStyles({
  tag: {
    height: 16,
    minWidth: 33,
    paddingHorizontal: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 3,
  },
});
