import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const magnifier = <Icon name="magnifying-glass" size={15} color="meta" />;

/** The round box with the magnifier, around what one types into. It fills its row. */
export function SearchPill({ children }: { children: ReactNode }) {
  return (
    <View style={styles.pill}>
      {magnifier}
      {children}
    </View>
  );
}

interface SearchLinkProps {
  words: string;
  onPress: () => void;
  /** Grey instead of outlined. */
  filled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The same box where it only leads to a search page. */
export function SearchLink({ words, onPress, filled = false, style }: SearchLinkProps) {
  return (
    <Tap
      onPress={onPress}
      hitSlop={{ top: px(7), bottom: px(7) }}
      style={[styles.pill, filled && styles.filled, style]}
    >
      {magnifier}
      <Text variant="small" color="meta">
        {words}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  pill: {
    flex: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: radius.pill,
  },
  filled: { borderWidth: 0, backgroundColor: color.fill },
});
