import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface Action {
  title: string;
  icon: IconName;
  /** "actText" for the one that the page is about, "meta" for what is done already. */
  tint?: 'ink' | 'actText' | 'meta';
  onPress: () => void;
}

/** Actions that share the page's width, with thin lines between them. */
export function ActionRow({ actions }: { actions: Action[] }) {
  return (
    <View style={styles.row}>
      {actions.map(({ title, icon, tint = 'ink', onPress }, place) => (
        <Tap key={place} onPress={() => onPress()} style={styles.action}>
          {place > 0 && <View style={styles.divider} />}
          <Icon name={icon} size={18} color={tint} />
          <Text variant="name" color={tint} weight={tint === 'actText' ? '600' : '400'} numberOfLines={1}>
            {title}
          </Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = createStyles({
  row: { height: 48, flexDirection: 'row', borderTopWidth: space.hair, borderTopColor: color.line },
  action: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  divider: { position: 'absolute', left: 0, top: 16, width: 1, height: 16, backgroundColor: color.border },
});
