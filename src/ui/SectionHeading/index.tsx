import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { createStyles, px } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface SectionHeadingProps {
  title: string;
  /** For a heading inside a box or a card. */
  small?: boolean;
  /** What stands at the right end. */
  children?: ReactNode;
  /** Makes a link of it. */
  onMore?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function SectionHeading({ title, small = false, children, onMore, style }: SectionHeadingProps) {
  return (
    <View style={[styles.heading, style]}>
      <Text role="heading" variant={small ? 'bar' : 'title'} numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {onMore ? (
        <Tap onPress={() => onMore()} hitSlop={px(13)}>
          {children}
        </Tap>
      ) : (
        children
      )}
    </View>
  );
}

/** The words at the right end of a heading that lead to more of the same. */
export function MoreLink({ words, arrow = true }: { words: string; arrow?: boolean }) {
  return (
    <View style={styles.link}>
      <Text variant="meta" color="meta">
        {words}
      </Text>
      {arrow && <Icon name="caret-right" size={11} color="meta" />}
    </View>
  );
}

const styles = createStyles({
  heading: { height: 22, flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, minWidth: 0 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
