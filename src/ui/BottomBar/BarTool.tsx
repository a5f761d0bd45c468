/*
 * Draws the tools of a bottom bar: `BarTool` stacks an icon on its name and widens the touch area
 * sideways, and `BarStar` is the same tool with its icon, tint and title fixed by whether the item
 * is collected.
 */
import type { StyleProp, ViewStyle } from 'react-native';

import type { ColorName } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface BarToolProps {
  title: string;
  icon: IconName;
  tint?: ColorName;
  isSelected?: boolean;
  onPress: () => unknown;
  /** Its width and margins. */
  style?: StyleProp<ViewStyle>;
}

/** An icon over its name, in a `BottomBar`. */
export function BarTool({ title, icon, tint = 'ink2', isSelected, onPress, style }: BarToolProps) {
  return (
    <Tap
      aria-selected={isSelected}
      hitSlop={{ left: 4, right: 4 }}
      onPress={() => onPress()}
      style={[styles.tool, style]}
    >
      <Icon name={icon} color={tint} />
      <Text variant="micro" color="ink2">
        {title}
      </Text>
    </Tap>
  );
}

type BarStarProps = Pick<BarToolProps, 'onPress' | 'style'> & { isCollected: boolean };

export function BarStar({ isCollected, ...tool }: BarStarProps) {
  // Without a tint here, `BarTool` falls back to its own default. `as const` keeps the names as
  // literals, which `IconName` and `ColorName` need.
  const look = isCollected ? ({ icon: 'star-fill', tint: 'star' } as const) : ({ icon: 'star' } as const);
  // `look` comes after `tool`, so the star's appearance wins over anything passed along.
  return <BarTool {...tool} {...look} title="收藏" isSelected={isCollected} />;
}

const styles = createStyles({
  tool: { minWidth: 36, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', gap: 1 },
});
