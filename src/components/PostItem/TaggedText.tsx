import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color } from '@/base/tokens';
import { createStyles, pxTransform } from '@/platform/size';
import { Tag } from '@/ui/Tag';
import { Text, type TextProps } from '@/ui/Text';

/** An unseen text that keeps a line's start free, at the size that makes it as wide as its tag and a gap. */
export interface Spacer {
  text: string;
  size: number;
}

interface TaggedTextProps extends Pick<TextProps, 'variant' | 'color' | 'numberOfLines'> {
  tag: string;
  tone?: 'blue' | 'teal' | 'gold';
  spacer: Spacer;
  children: string;
  /** Lowers the tag in a line that is higher than 24. */
  tagStyle?: StyleProp<ViewStyle>;
}

/** A text with a tag over its start. A view inside a text would sit differently on every phone. */
export function TaggedText({ tag, tone, spacer, children, tagStyle, ...look }: TaggedTextProps) {
  return (
    <View>
      <Text {...look}>
        <Text aria-hidden style={[styles.spacer, { fontSize: pxTransform(spacer.size) }]}>
          {spacer.text}
        </Text>
        <Text>{children}</Text>
      </Text>
      <Tag title={tag} tone={tone} style={[styles.tag, tagStyle]} />
    </View>
  );
}

const styles = createStyles({
  spacer: { color: color.unseen, fontWeight: '400' },
  tag: { position: 'absolute', top: 4, left: 0 },
});
