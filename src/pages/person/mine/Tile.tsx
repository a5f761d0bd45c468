import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface TileProps {
  title: string;
  caption?: string;
  icon?: IconName;
  /** The words of a pill at the right end. It only looks like a button: the tap is the tile's. */
  pill?: string;
  onPress: () => void;
}

/** A white link on the mine tab's ground: a banner when alone in its `TileRow`, else one of two. */
export function Tile({ title, caption, icon, pill, onPress }: TileProps) {
  return (
    <Tap role="link" onPress={() => onPress()} style={styles.tile}>
      {icon && <Icon name={icon} size={28} />}
      <View style={styles.words}>
        <Text variant="name" weight="600" numberOfLines={1}>
          {title}
        </Text>
        {!!caption && (
          <Text variant="micro" color="meta" numberOfLines={1}>
            {caption}
          </Text>
        )}
      </View>
      {!!pill && (
        <View style={styles.pill}>
          <Text variant="meta" color="tealText" weight="600">
            {pill}
          </Text>
        </View>
      )}
    </Tap>
  );
}

export function TileRow({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>;
}

const styles = createStyles({
  row: { flexDirection: 'row', gap: 10, marginTop: 10, marginHorizontal: space.card },
  tile: {
    flex: 1,
    minWidth: 0,
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 14,
    paddingRight: 10,
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
  words: { flex: 1, minWidth: 0, gap: 3 },
  pill: {
    height: 24,
    justifyContent: 'center',
    paddingHorizontal: 9,
    borderRadius: radius.pill,
    backgroundColor: color.tealTint,
  },
});
