import type { ComponentProps } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { BAR_HEIGHT } from '@/components/NavigationBar';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { CircleNavHeader } from '../header/CircleNavHeader';

const SOLID_AT = 200;

interface FadingBarProps extends Omit<ComponentProps<typeof CircleNavHeader>, 'actionsStyle'> {
  title: string;
  scrolled: Animated.Value;
}

/** The circle home's navigation bar. As the header scrolls away it turns white, and the title replaces the actions. */
export function FadingBar({ title, scrolled, ...actions }: FadingBarProps) {
  const along = (inputRange: number[], outputRange: number[]) =>
    scrolled.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });

  // Once invisible, the actions also leave the screen, or they would still take taps.
  const translateY = along([SOLID_AT - 1, SOLID_AT], [0, -SOLID_AT]);

  return (
    <View testID="circle-bar" style={styles.bar}>
      <Animated.View
        testID="solid-bar"
        aria-hidden
        style={[StyleSheet.absoluteFill, styles.solid, { opacity: along([0, SOLID_AT], [0, 1]) }]}
      >
        <View style={styles.titleRow}>
          <Text variant="bar" color="black" numberOfLines={1}>
            {title}
          </Text>
        </View>
      </Animated.View>
      <CircleNavHeader
        {...actions}
        actionsStyle={{ opacity: along([0, SOLID_AT], [1, 0]), transform: [{ translateY }] }}
      />
    </View>
  );
}

const styles = createStyles({
  bar: { position: 'absolute', top: 0, left: 0, right: 0 },
  solid: { justifyContent: 'flex-end', backgroundColor: color.white },
  titleRow: {
    height: BAR_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: BAR_HEIGHT,
  },
});
