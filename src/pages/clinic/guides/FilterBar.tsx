import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export function SelectionBar({ children }: { children: ReactNode }) {
  return <View style={styles.bar}>{children}</View>;
}

export function Selector({
  title,
  isOpen,
  onPress,
}: {
  title?: string;
  isOpen: boolean;
  onPress: () => void;
}) {
  return (
    <Tap aria-expanded={isOpen} onPress={onPress} style={styles.selector}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <Icon name={isOpen ? 'caret-up-bold' : 'caret-down-bold'} size={11} color="ink2" />
    </Tap>
  );
}

const styles = createStyles({
  bar: { flexDirection: 'row', borderBottomWidth: space.hair, borderBottomColor: color.line },
  selector: {
    flex: 1,
    height: 45,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    paddingHorizontal: space.gutter,
  },
  title: { flexShrink: 1 },
});
