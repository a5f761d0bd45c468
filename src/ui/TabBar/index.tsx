/*
 * Draws a row of equally wide tabs and reports the path of the one tapped. It holds no selection:
 * the caller passes `current` back in, and each tab compares its own path with it. The bar grows
 * by the safe area's lower inset, so the tabs keep their full height above it.
 */
import { Image, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Badge } from '@/ui/Badge';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export type TabIconName = 'house' | 'first-aid-kit' | 'exam' | 'chat-circle-dots' | 'user-circle';

interface Tab<Path> {
  /**
   * Serves as the React key too, so it must be unique among the tabs.
   */
  path: Path;
  text: string;
  icon: TabIconName;
  /** Addresses of pictures that take the icon's place. */
  iconPath?: string;
  selectedIconPath?: string;
  badge: string;
}

interface TabBarProps<Path> {
  tabs: readonly Tab<Path>[];
  /**
   * A plain string, not a `Path`, so it may match no tab; then none is selected. The match is
   * exact: `/a/b` does not select the tab `/a`.
   */
  current: string;
  onSelect: (path: Path) => void;
}

export function TabBar<Path extends string>({ tabs, current, onSelect }: TabBarProps<Path>) {
  const { bottom } = useSafeArea();
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {tabs.map(({ path, text, icon, iconPath, selectedIconPath, badge }) => {
        const selected = path === current;
        // Each state looks only at its own address. A tab with `iconPath` but no
        // `selectedIconPath` shows the picture while idle and the filled icon once selected. An
        // empty address falls back to the icon as well.
        const uri = selected ? selectedIconPath : iconPath;
        return (
          <Tap
            key={path}
            role="tab"
            aria-selected={selected}
            feedback="none"
            onPress={() => onSelect(path)}
            style={styles.tab}
          >
            {uri ? (
              <Image source={{ uri }} style={styles.picture} />
            ) : (
              <Icon name={selected ? `${icon}-fill` : icon} size={25} color={selected ? 'teal' : 'ink'} />
            )}
            <Text style={styles.label}>{text}</Text>
            <Badge value={badge} style={styles.badge} />
          </Tap>
        );
      })}
    </View>
  );
}

const styles = createStyles({
  bar: {
    flexDirection: 'row',
    borderTopWidth: space.hair,
    borderTopColor: color.barLine,
    backgroundColor: color.white,
  },
  tab: { flex: 1, height: 49, alignItems: 'center', paddingTop: 5.5, gap: 1 },
  picture: { width: 25, height: 25 },
  label: { fontSize: 10, lineHeight: 14 },
  badge: { position: 'absolute', top: 1, left: '50%', marginLeft: 3.5 },
});
